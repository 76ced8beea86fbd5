/** Sends one copy at a time, since an older one could arrive after a newer one. */
export class Upload {
  private current: { isOutdated: boolean } | undefined;

  /** `send` answers whether the servers have taken it. What couldn't be sent waits for the next sync. */
  constructor(private readonly send: () => Promise<boolean>) {}

  async start(): Promise<void> {
    if (this.current) {
      this.current.isOutdated = true;
      return;
    }
    const mine = { isOutdated: false };
    this.current = mine;
    const isSent = await this.send();
    if (this.current !== mine) return;
    this.current = undefined;
    if (isSent && mine.isOutdated) this.start();
  }
}
