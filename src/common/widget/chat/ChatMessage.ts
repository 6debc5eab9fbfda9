/** What is said: a text with emoticon tokens, or the address of an uploaded file. */
export interface Said {
  kind: 'text' | 'picture' | 'voice' | 'video'
  content: string
  /** A voice note's length, where it is known. */
  seconds?: number
  /** The user's own medium, which is still on the phone; until it is uploaded it has no address. */
  file?: File
}

/** A message of any chat service. One of an unknown kind has an empty bubble. */
export interface ChatMessage extends Omit<Said, 'kind'> {
  id: string
  kind?: Said['kind']
  isOwn: boolean
  avatar?: string
  /** In epoch milliseconds. */
  time: number
  /** Stands over it when the message before is five minutes older. */
  timeLabel: string
  /** How far what the user has said has got, while its service does not list it. */
  state?: 'sending' | 'sent' | 'failed'
  /** Names its row, which may be older than its id. */
  row?: string
}

const inOrder = (a: ChatMessage, b: ChatMessage) =>
  a.time - b.time || a.id.length - b.id.length || (a.id < b.id ? -1 : 1)

/** Each once, oldest first. What is held stays the same object, and without news so does the list. */
export function merged(held: ChatMessage[], come: ChatMessage[]): ChatMessage[] {
  const news = new Map(come.map((message) => [message.id, message]))
  for (const { id } of held) news.delete(id)
  return news.size ? [...held, ...news.values()].sort(inOrder) : held
}

export const followsAPause = (message: ChatMessage, before?: ChatMessage) =>
  !before || message.time - before.time >= 300_000
