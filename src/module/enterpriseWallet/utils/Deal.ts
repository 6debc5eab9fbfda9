/** `again`: surely nothing has been paid, and the user still means to. `over`: the user has left, or no reply came. */
export type Settled = 'paid' | 'again' | 'over'

/** A scanned code with all that its payment needs but the amount. */
export interface Deal {
  payee?: string
  /** Asks what is left to ask and pays, once. */
  settle(yuan: string): Promise<Settled>
}
