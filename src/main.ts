import { startApp } from './common/navigation/startApp'
import { WelcomePage } from './module/welcome'

void startApp(WelcomePage, import.meta.glob(['./module/*/index.ts', '!./module/welcome/*']))
