/*
 * Starts the app with an empty root and then puts `workbench` on `window`, so a caller must wait
 * for it to appear before opening a single screen by name.
 */
import { Constant } from '@/common/constant/Constant'
import { Login } from '@/common/http/login'
import type { ScreenClass } from '@/common/navigation/screenTypes'
import { openDialog, openSheet, push } from '@/common/navigation/stack'
import { startApp } from '@/common/startApp'

type Loader = () => Promise<{ default: ScreenClass }>

const screens: Record<string, Loader> = import.meta.glob<{ default: ScreenClass }>([
  '/src/**/*{Page,Sheet,Dialog}.vue',
  '/src/**/page/*.vue',
  './*.vue',
])

const workbench = {
  result: undefined as Promise<unknown> | undefined,

  async open({ name, props, unionId }: { name: string; props: object; unionId?: string }) {
    if (unionId) Constant.userInfo = await Login({ unionId, do_type: '4' })
    // The leading slash demands the whole file name; an unknown name throws here.
    const [, screen] = Object.entries(screens).find(([path]) => path.endsWith(`/${name}.vue`))!
    const show = name.endsWith('Dialog') ? openDialog : /Sheet$|^NoticePage$/.test(name) ? openSheet : push
    // Kept, not awaited, so `open` returns without waiting for the screen's result.
    workbench.result = show(screen, props)
  },
}

void startApp({ render: () => null }).then(() => Object.assign(window, { workbench }))
