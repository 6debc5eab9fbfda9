import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

export const read = (path: string) => readFileSync(path, 'utf8')

/** The text of every file below the folders whose name fits. */
export const textsIn = (folders: string[], name: RegExp) =>
  folders.flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((path) => name.test(path))
      .map((path) => read(join(folder, path))),
  )

/** The sources of the app, of Capacitor and of every plugin that Gradle builds in. */
export const ANDROID_SOURCES = [
  'android/app',
  ...read('android/capacitor.settings.gradle').match(/node_modules\/[^']+/g)!,
].map((project) => `${project}/src/main`)

const METHOD = /@PluginMethod(?:\((.*?)\))?[^{]*?(?:void|fun) (\w+)\(/g
const INHERITED = [
  { name: 'addListener', rtype: 'none' },
  { name: 'removeListener', rtype: 'none' },
  ...['removeAllListeners', 'checkPermissions', 'requestPermissions'].map((name) => ({ name, rtype: 'promise' })),
]

/** What Android tells the page of its plugins. A call of anything else fails as it would on a phone. */
export const pluginHeaders = () =>
  textsIn(ANDROID_SOURCES, /\.(java|kt)$/)
    .map((source) => ({ source, head: /^@CapacitorPlugin([^]*?)\bclass (\w+)/m.exec(source) }))
    .filter(({ head }) => head)
    .map(({ source, head }) => ({
      name: /\bname = "(\w+)"/.exec(head![1]!)?.[1] ?? head![2],
      methods: [...source.matchAll(METHOD)]
        .map(([, returns = '', name]) => ({ name, rtype: /RETURN_(\w+)/.exec(returns)?.[1]!.toLowerCase() ?? 'promise' }))
        .concat(INHERITED),
    }))
