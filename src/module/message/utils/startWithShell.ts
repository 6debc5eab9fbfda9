/*
 * Runs both followers together and answers one function that stops them both.
 */
import { followChatAccount } from './chatAccount'
import { followUser } from './sockets'

export function startWithShell() {
  const stops = [followUser(), followChatAccount()]
  return () => stops.forEach((stop) => stop())
}
