/*
 * Writes a small web page. The title is escaped but the body is inserted as it comes, so plain
 * text in it has to go through escaped first.
 */
import type { ServerResponse } from 'node:http'

/**
 * Replaces five signs by numeric references, an ampersand by the one for 38, so the text also fits
 * inside quoted attributes.
 */
export const escaped = (text: unknown) => String(text).replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`)

/** Answers with a web page for a phone. */
export function sendPage(response: ServerResponse, title: string, body: string) {
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' }).end(`<!doctype html>
<html lang="zh-CN">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escaped(title)}</title>
<style>body { margin: 20px; color: #333; font: 14px/1.7 -apple-system, 'PingFang SC', 'Noto Sans CJK SC', sans-serif }</style>
${body}`)
}
