import { Visitor, type Plugin } from 'vite'

const IMPORT = "\nimport { keepOwner as __keepOwner } from '@/common/navigation/flow'"

/**
 * Has what follows each `await` of our source go on for the page whose flow it is: `await x` becomes `await keepOwner(x)`.
 * Stands after Vue's plugin, which leaves JavaScript. No line moves, so the source maps still hold.
 */
export const keepOwner: Plugin = {
  name: 'keep-owner',
  transform: {
    filter: { id: { include: /\/(src|tests)\/.*\.(ts|vue)$/, exclude: /node_modules/ }, code: /\bawait\b/ },
    handler(code) {
      const inserts: [at: number, text: string][] = []
      new Visitor({
        AwaitExpression: ({ start, end }) => inserts.push([start + 'await'.length, ' __keepOwner('], [end, ')']),
        ForOfStatement: (loop) =>
          loop.await && this.error('`for await` loses its page: await in a plain loop', loop.start),
      }).visit(this.parse(code))
      if (!inserts.length) return
      const edited = inserts
        .sort(([a], [b]) => b - a)
        .reduce((text, [at, insert]) => text.slice(0, at) + insert + text.slice(at), code)
      return { code: edited + IMPORT, map: null }
    },
  },
}
