import { after } from './clock.ts';

/** In milliseconds. What hasn't come by then is lost. */
const PATIENCE = 60_000;

/**
 * Asks a server, and always ends: with what a good answer holds, or with nothing when it is lost, late or an error page.
 * Whoever wants to know why hears it as the status, or 0 when none came.
 */
export async function ask(
  url: string,
  init: RequestInit = {},
  onFailure: (status: number) => void = () => {},
): Promise<Blob | undefined> {
  const giveUp = new AbortController();
  let stop = () => {};
  const late = new Promise<never>((_, reject) => {
    stop = after(PATIENCE, () => reject(new Error('No answer')));
  });
  let status = 0;
  try {
    const answer = fetch(url, { ...init, signal: giveUp.signal }).then(async (response) => {
      if (!response.ok) status = response.status;
      return response.ok ? response.blob() : undefined;
    });
    const body = await Promise.race([answer, late]);
    if (!body) onFailure(status);
    return body;
  } catch {
    onFailure(0);
    return undefined;
  } finally {
    stop();
    giveUp.abort();
  }
}
