/** What is on its way to the servers. One copy at a time is, since an older one could arrive after a newer one. */
export interface Upload {
  current?: { isOutdated: boolean };
}

/** `send` answers whether the servers have taken it. What couldn't be sent waits for the next sync. */
export async function start(upload: Upload, send: () => Promise<boolean>): Promise<void> {
  if (upload.current) {
    upload.current.isOutdated = true;
    return;
  }
  const mine = { isOutdated: false };
  upload.current = mine;
  const isSent = await send();
  if (upload.current !== mine) return;
  upload.current = undefined;
  if (isSent && mine.isOutdated) start(upload, send);
}
