import { sosAlarms } from '../constant/sosAlarms'
import { stack } from '../navigation/entries'
import { whileOpen } from '../navigation/flow'
import { loadScreen } from '../navigation/loadScreen'
import { SosChatPage, SosDialog } from '../navigation/screens'
import { openDialog, push } from '../navigation/stack'
import { oneAtATime } from '../utils/async'

/** Once, whichever ways lead to it: a further alarm may reach the desk while the user talks to it. */
export const openDeskChat = oneAtATime(() => push(SosChatPage))

/**
 * Opens the alarm dialog and, while a network alarm is under way, its chat on top. Also for a guest: the telephone needs
 * no login, and the other alarms wait for it.
 */
export const openSos = oneAtATime(async () => {
  // Loaded beforehand, so that the chat cannot overtake it.
  await whileOpen(loadScreen(SosDialog))
  void openDialog(SosDialog)
  if (sosAlarms.network) await openDeskChat()
})

/** Opens the alarm dialog again, if the user has left it. */
export async function reopenSos() {
  const dialog = await whileOpen(loadScreen(SosDialog))
  if (!stack.some(({ component }) => component === dialog)) void openDialog(SosDialog)
}
