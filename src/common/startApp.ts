import './style/base.css'
import { createApp, type Component } from 'vue'
import { loadSettings } from './constant/SpStorage'
import { onBackKey } from './phone/app'
import { emptyCameraFolder } from './phone/cameraFolder'
import { reportUncaught } from './http/failure'
import { followKeyboard } from './utils/keyboard'
import { followStack } from './navigation/history'
import PageStack from './navigation/PageStack.vue'
import { back, showFirst } from './navigation/stack'

export async function startApp(firstPage: Component) {
  await loadSettings()
  showFirst(firstPage)
  followStack(back)
  onBackKey(back)
  followKeyboard()
  if (!('ontouchstart' in window)) void import('./utils/mouse')

  const app = createApp(PageStack)
  app.config.errorHandler = reportUncaught
  addEventListener('unhandledrejection', (event) => {
    event.preventDefault()
    reportUncaught(event.reason)
  })
  app.mount('#app')
  void emptyCameraFolder()
}
