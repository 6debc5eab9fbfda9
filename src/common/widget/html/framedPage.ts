import { cleanFramedHtml } from './cleanHtml'

const STYLE = `
  html { overflow: auto hidden; -webkit-text-size-adjust: 100%; -webkit-tap-highlight-color: transparent }
  body { display: flow-root; margin: 0; color: #333; overflow-wrap: anywhere;
    font: 1em/1.7 -apple-system, 'PingFang SC', 'Noto Sans CJK SC', 'Microsoft YaHei', sans-serif }
  img, video { max-width: 100% !important; height: auto !important; vertical-align: middle }
  p, ul, ol, table, h1, h2, h3, h4, h5, h6 { margin: 0 0 0.6em }
  body > :last-child { margin-bottom: 0 }
  h1, h2, h3 { font-size: 1.15em }
  ul, ol { padding-left: 1.6em }
  table { border-collapse: collapse }
  td, th { padding: 0.3em 0.6em; border: 1px solid #ddd }
  pre { white-space: pre-wrap }
  a { color: #1989fa; text-decoration: none }`

// It doesn't measure before the frame has a width, nor when only the frame's height changes: content sized in vh would grow for ever.
const SCRIPT = `
  const measure = () => innerWidth && parent.postMessage({ height: document.body.scrollHeight }, '*')
  for (const type of ['DOMContentLoaded', 'load', 'error', 'loadedmetadata']) document.addEventListener(type, measure, true)
  let width = innerWidth
  addEventListener('resize', () => {
    if (width !== innerWidth) measure()
    width = innerWidth
  })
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
