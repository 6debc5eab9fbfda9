import manifest from '../package.json' with { type: 'json' }
import { ok, route } from './kit/route'
import { state } from './kit/state'

/** The latest version: this very one, until a test raises it. */
export const latest = state(() => ({
  version: manifest.version,
  description: '1. 门票预订更快捷\n2. 修复已知问题，提升稳定性',
  url: 'https://download.cuiling.example/youfang.apk',
  forced: false,
}))

route('update/AppVersion/Latest', () => ok(latest))
