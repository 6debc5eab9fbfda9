/*
 * Reduces foreign HTML to listed tags and attributes, and passes the addresses of its media
 * through `mediaAddress` on the way. The hooks sit on the shared DOMPurify instance, so they run
 * for both exported cleaners, which differ just in the lists they hand to `clean`.
 */
import DOMPurify from 'dompurify'
import { mediaAddress } from '../../utils/webAddress'

const words = (text: string) => text.trim().split(/\s+/)

const TAGS = words(`
  a abbr address article aside b big blockquote br caption center cite code col colgroup dd del div dl dt em figcaption
  figure font footer h1 h2 h3 h4 h5 h6 header hr i img ins li mark ol p pre q rp rt ruby s section small span strike
  strong sub sup table tbody td tfoot th thead tr u ul video audio source`)

const ATTRIBUTES = words(`
  href src alt title style align valign width height color face size bgcolor border cellpadding cellspacing colspan
  rowspan span start type dir controls poster`)

/**
 * A match ends before whitespace, a quote or ")", so the closing part of a CSS url() stays in
 * place.
 */
const withMediaAddresses = (css: string) => css.replace(/http:\/\/[^\s'")]+/gi, mediaAddress)

// Runs before DOMPurify judges the value, so the replaced address is the one that is checked.
DOMPurify.addHook('uponSanitizeAttribute', (_, attribute) => {
  if (['src', 'poster'].includes(attribute.attrName)) attribute.attrValue = mediaAddress(attribute.attrValue)
  if (attribute.attrName === 'style') attribute.attrValue = withMediaAddresses(attribute.attrValue)
})
// Without one, a screen reader would read the address out.
DOMPurify.addHook('afterSanitizeAttributes', (node) => {
  if (node.tagName === 'IMG' && !node.hasAttribute('alt')) node.setAttribute('alt', '')
})
// Setting `textContent` would wipe out child elements, so a style element that has some is left as
// it is.
DOMPurify.addHook('uponSanitizeElement', (node, { tagName }) => {
  if (tagName === 'style' && !(node as Element).childElementCount)
    node.textContent = withMediaAddresses(node.textContent ?? '')
})

/**
 * FORCE_BODY keeps a style element at the very start of the HTML from being lost to the head.
 */
const clean = (html: string, tags: string[], attributes: string[]) =>
  DOMPurify.sanitize(html, {
    ALLOWED_TAGS: tags,
    ALLOWED_ATTR: attributes,
    ALLOW_DATA_ATTR: false,
    ALLOW_ARIA_ATTR: false,
    FORCE_BODY: true,
  })

/** For the app's own document: text, pictures, tables and inline styles. */
export const cleanHtml = (html: string) => clean(html, TAGS, ATTRIBUTES)

/** For a frame, where style sheets can do no harm. */
export const cleanFramedHtml = (html: string) => clean(html, [...TAGS, 'style'], [...ATTRIBUTES, 'class', 'id'])
