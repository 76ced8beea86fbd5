import { after } from './clock.ts';

/** In milliseconds. A server that says nothing for so long won't say more. */
const PATIENCE = 60_000;
/** In bytes a millisecond. Many files share a slow network, and one that is given up begins anew, to be late again. */
const SLOWEST = 0.5;

/**
 * Asks a server, and always ends: with what a good answer holds, or with nothing when it is lost, late or an error page.
 * Whoever wants to know why hears it as the status, or 0 when none came.
 */
export async function ask(
  url: string,
  init: RequestInit = {},
  onFailure: OnFailure = () => {},
): Promise<Blob | undefined> {
  const giveUp = new AbortController();
  let status = 0;
  try {
    const response = await soon(fetch(url, { ...init, signal: giveUp.signal }));
    if (response.ok) return await bodyOf(response);
    status = response.status;
  } catch {
    // Nothing has come, or not all of it.
  } finally {
    giveUp.abort();
  }
  onFailure(status);
}

type OnFailure = (status: number) => void;

/** Whether there is a way to a server: any answer will do. */
export async function isReachable(url: string): Promise<boolean> {
  let status = 200;
  await ask(url, { cache: 'no-store' }, (failure) => {
    status = failure;
  });
  return status > 0;
}

/** A large file may take long on a slow network. */
async function bodyOf(answer: Response): Promise<Blob> {
  const size = Number(answer.headers.get('content-length'));
  // The browser collects it beside the page, where a finger would wait for a film's pieces. But nobody hears whether they
  // keep coming.
  if (size > 0) return soon(answer.blob(), PATIENCE + size / SLOWEST);
  const pieces: BlobPart[] = [];
  const reader = answer.body?.getReader();
  for (;;) {
    const piece = reader && (await soon(reader.read()));
    if (!piece?.value) return new Blob(pieces, { type: answer.headers.get('content-type') ?? '' });
    pieces.push(piece.value);
  }
}

function soon<T>(coming: Promise<T>, patience = PATIENCE): Promise<T> {
  return new Promise((resolve, reject) => {
    const stop = after(patience, () => reject(new Error('No answer')));
    coming.then(resolve, reject).finally(stop);
  });
}
