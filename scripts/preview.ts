import { preview } from 'vite'
import { sandbox } from '../sandbox/kit/plugin'

/** Serves a built app together with the sandbox on a free port. */
export async function servePreview(outDir: string) {
  const server = await preview({
    configFile: false,
    logLevel: 'error',
    plugins: [await sandbox()],
    build: { outDir },
    preview: { host: '127.0.0.1', port: 0 },
  })
  return { url: server.resolvedUrls!.local[0]!, close: () => server.close() }
}
