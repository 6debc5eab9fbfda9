/** What the user has granted, and Android's own question for the rest. */
export class Permissions {
  /** Those nobody was asked for yet; all others are granted. */
  readonly open = new Set<string>()
  /** The question that stands, and what grants it. */
  private standing?: { name: string; grant(): void }

  get asked() {
    return this.standing?.name
  }

  state = (name: string) => (this.open.has(name) ? 'prompt' : 'granted')

  /** While a question stands, Android answers a second one unasked. */
  async ask(name: string) {
    if (this.open.has(name) && !this.standing) await new Promise<void>((grant) => (this.standing = { name, grant }))
    return this.state(name)
  }

  grant() {
    const { name, grant } = this.standing!
    this.open.delete(name)
    this.standing = undefined
    grant()
  }
}
