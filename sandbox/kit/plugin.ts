/*
 * Imports the business modules for what they register, then hooks the same request handler and
 * WebSocket listener into Vite's development or preview server.
 */
import { readdirSync } from 'node:fs'
import type { IncomingMessage } from 'node:http'
import type { Plugin, PreviewServer, ViteDevServer } from 'vite'
import { answer } from './answer'
import { sockets } from './route'

/**
 * Cuts off the query: /sandbox/a/b?c=1 gives a/b. Any other path gives undefined and is passed on
 * to Vite.
 */
const addressOf = ({ url = '' }: IncomingMessage) => /^\/sandbox\/([^?]*)/.exec(url)?.[1]

/** Plays the platform under /sandbox/ of a Vite server. Every file directly in sandbox/ is one business. */
export async function sandbox(): Promise<Plugin> {
  // This is sandbox/ itself. The pattern allows no second dot, so a test such as x.test.ts is not
  // imported.
  const folder = new URL('..', import.meta.url)
  for (const file of readdirSync(folder).filter((name) => /^\w+\.ts$/.test(name)))
    await import(new URL(file, folder).href)

  function attach({ middlewares, httpServer, config }: ViteDevServer | PreviewServer) {
    middlewares.use((request, response, next) => {
      const address = addressOf(request)
      if (address === undefined) return next()
      response.on('finish', () => {
        // Only `npm start` shows warnings.
        if (response.statusCode === 404)
          config.logger.warn(`  Nothing at ${address}. After a change in sandbox/, start anew.`)
      })
      // A handler that fails unexpectedly ends up in the server's own error handling.
      answer(address, request, response).catch(next)
    })
    httpServer?.on('upgrade', (request, socket, head) => sockets.get(addressOf(request) ?? '')?.(request, socket, head))
  }

  return { name: 'sandbox', configureServer: attach, configurePreviewServer: attach }
}
