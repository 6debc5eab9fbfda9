import { sosAlarms } from '../constant/sosAlarms'
import { hasStoredLogin } from '../http/login'
import { whileOpen } from '../navigation/flow'
import { loadScreen } from '../navigation/loadScreen'
import { SosChatPage, SosDialog } from '../navigation/screens'
import { openDialog, push } from '../navigation/stack'
import { oneAtATime } from '../utils/async'
import { hasUser } from './session'

/** Once, whichever ways lead to it: a further alarm may reach the desk while the user talks to it. */
export const openDeskChat = oneAtATime(() => push(SosChatPage))

/**
 * Opens the alarm dialog and, while a network alarm is under way, its chat on top. The stored login may still be on its
 * way: the telephone needs none, and the other alarms wait for it.
 */
export const openSos = oneAtATime(async () => {
  if (!hasStoredLogin() && !hasUser()) return
  // Loaded beforehand, so that the chat cannot overtake it.
  await whileOpen(loadScreen(SosDialog))
  void openDialog(SosDialog)
  if (sosAlarms.network) await openDeskChat()
})
