import { cleanFramedHtml } from './cleanHtml'

const STYLE = `
  html { height: 100%; overflow: auto hidden; -webkit-text-size-adjust: 100%; -webkit-tap-highlight-color: transparent }
  body { display: flow-root; margin: 0; color: #333; overflow-wrap: anywhere;
    font: 1em/1.7 -apple-system, 'PingFang SC', 'Noto Sans CJK SC', 'Microsoft YaHei', sans-serif }
  img, video { max-width: 100% !important; height: auto !important; vertical-align: middle }
  .missing-picture { aspect-ratio: 3 / 2; object-fit: cover }
  p, ul, ol, table, h1, h2, h3, h4, h5, h6 { margin: 0 0 0.6em }
  body > :last-child { margin-bottom: 0 }
  h1, h2, h3 { font-size: 1.15em }
  ul, ol { padding-left: 1.6em }
  table { border-collapse: collapse }
  td, th { padding: 0.3em 0.6em; border: 1px solid #ddd }
  pre { white-space: pre-wrap }
  a { color: #1989fa; text-decoration: none }`

// The observer reports every change, the first layout included, however late that comes. A frame out of view isn't
// drawn and so not observed: there the events serve, and wait until it has a width. A text that changes together with
// the frame's own height is followed once, as that may be chance, but no further: sized in vh it would grow for ever.
const SCRIPT = `
  let waiting
  function measure() {
    clearTimeout(waiting)
    if (innerWidth) parent.postMessage({ height: document.body.scrollHeight }, '*')
    else waiting = setTimeout(measure, 100)
  }
  for (const type of ['DOMContentLoaded', 'load', 'error', 'loadedmetadata']) document.addEventListener(type, measure, true)
  document.addEventListener('error', ({ target: picture }) => {
    if (picture.tagName === 'IMG' && picture.className !== 'missing-picture')
      Object.assign(picture, { className: 'missing-picture', src: '/images/error.jpg' })
  }, true)
  let width, height, echoes = 0
  const observer = new ResizeObserver(() => {
    echoes = width === innerWidth && height !== innerHeight && document.body.scrollHeight !== innerHeight ? echoes + 1 : 0
    if (!echoes) measure()
    if (echoes === 1) setTimeout(measure, 200)
    width = innerWidth
    height = innerHeight
  })
  addEventListener('DOMContentLoaded', () => [document.documentElement, document.body].forEach((box) => observer.observe(box)))
  addEventListener('click', (event) => {
    const link = event.target.closest('a')
    if (!link) return
    event.preventDefault()
    parent.postMessage({ link: link.getAttribute('href') }, '*')
  })`

/**
 * A document around foreign HTML that tells its parent `{ height }` and each tapped `{ link }`.
 * Only our script runs in it: on iOS and older Android every frame can call the phone's plugins, sandboxed or not.
 */
export function framedPage(html: string, fontSize: string) {
  const nonce = crypto.getRandomValues(new Uint32Array(4)).join('')
  return `<!doctype html><html lang="zh-CN" style="font-size: ${fontSize}"><meta charset="utf-8">
    <meta http-equiv="Content-Security-Policy" content="script-src 'nonce-${nonce}'; frame-src 'none'; object-src 'none'">
    <style>${STYLE}</style><script nonce="${nonce}">${SCRIPT}</script><body>${cleanFramedHtml(html)}`
}
