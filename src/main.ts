import { startApp } from './common/startApp'
import { WelcomePage } from './module/welcome'

void startApp(WelcomePage, import.meta.glob(['./module/*/index.ts', '!./module/welcome/*']))
