import { startApp } from './common/startApp'
import { ignore } from './common/utils/async'
import { WelcomePage } from './module/welcome'

// The splash doesn't need these, so they come with the shell.
void startApp(WelcomePage).then(() => import('./likelyWays').catch(ignore))
