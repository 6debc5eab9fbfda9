/** A scanned code with all that its payment needs but the amount. */
export interface Deal {
  payee?: string
  /** Asks what is left to ask and pays, once. Answers true when the user means to pay, and certainly has not yet. */
  settle(yuan: string, onPaid: () => void): Promise<boolean>
}
