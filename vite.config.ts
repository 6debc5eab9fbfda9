import vue from '@vitejs/plugin-vue'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import manifest from './package.json' with { type: 'json' }
import { compileEarly } from './scripts/compileEarly.ts'
import { designUnits } from './scripts/designUnits.ts'
import { fetchBeforeImport } from './scripts/fetchBeforeImport.ts'
import { keepOwner } from './scripts/keepOwner.ts'

const inSource = (path: string) => fileURLToPath(new URL(`./src/${path}`, import.meta.url))

export default defineConfig({
  plugins: [vue(), keepOwner, fetchBeforeImport, compileEarly],
  define: { 'import.meta.env.VITE_APP_VERSION': JSON.stringify(manifest.version), __VUE_OPTIONS_API__: false },
  resolve: {
    alias: [
      { find: '@/', replacement: inSource('') },
      // Vant's icon font would weigh more than all our styles together.
      { find: '../../icon/index.css', replacement: inSource('common/style/vant-icons.css') },
    ],
  },
  css: { postcss: { plugins: [designUnits] } },
  build: {
    // The oldest web views that have all of ES2022's functions, and on iOS `inert`. See also index.html.
    target: ['chrome93', 'safari15.5'],
    modulePreload: { polyfill: false },
    rolldownOptions: {
      output: {
        // One file up to the splash and one up to the home, each with all that it imports.
        codeSplitting: {
          groups: [
            { name: 'start', tags: ['$initial'], priority: 1 },
            {
              name: 'shell',
              test: /src[\\/](likelyWays|common[\\/]http[\\/]login|module[\\/]home[\\/]index)\.ts|HomePagePage\.vue/,
            },
          ],
        },
      },
    },
  },
  test: {
    environment: 'happy-dom',
    include: ['{src,sandbox,scripts,tests}/**/*.test.ts'],
    env: { TZ: 'Asia/Shanghai' },
    server: { deps: { inline: ['vant'] } },
    // A loaded machine must not fail a test.
    testTimeout: 30_000,
    silent: 'passed-only',
    restoreMocks: true,
    unstubGlobals: true,
  },
})
