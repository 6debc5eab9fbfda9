import { startApp } from './common/startApp'
import { ignore } from './common/utils/async'
import { WelcomePage } from './module/welcome'

// The splash needs neither of the two tables, so they come with the shell.
const loadDoors = async () => (await import('./doors')).doors
void startApp(WelcomePage, loadDoors).then(() => import('./likelyWays').catch(ignore))
