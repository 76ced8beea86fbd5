import { after } from './clock.ts';

/** In milliseconds. A server that says nothing for so long won't say more. */
const PATIENCE = 60_000;

/**
 * Asks a server, and always ends: with what a good answer holds, or with nothing when it is lost, late or an error page.
 * Whoever wants to know why hears it as the status, or 0 when none came.
 */
export function ask(url: string, init?: RequestInit, onFailure?: OnFailure): Promise<Blob | undefined> {
  return askFor(bodyOf, url, init, onFailure);
}

/** The same for a text, which is read while it comes: a large one would halt the page in the end. */
export function askText(url: string): Promise<string | undefined> {
  return askFor(textOf, url);
}

type OnFailure = (status: number) => void;

async function askFor<T>(
  read: (answer: Response) => Promise<T>,
  url: string,
  init: RequestInit = {},
  onFailure: OnFailure = () => {},
): Promise<T | undefined> {
  const giveUp = new AbortController();
  let status = 0;
  try {
    const response = await soon(fetch(url, { ...init, signal: giveUp.signal }));
    if (response.ok) return await read(response);
    status = response.status;
  } catch {
    // Nothing has come, or not all of it.
  } finally {
    giveUp.abort();
  }
  onFailure(status);
}

/** Whether there is a way to a server: any answer will do. */
export async function isReachable(url: string): Promise<boolean> {
  let status = 200;
  await ask(url, { cache: 'no-store' }, (failure) => {
    status = failure;
  });
  return status > 0;
}

async function bodyOf(answer: Response): Promise<Blob> {
  const pieces: BlobPart[] = [];
  for await (const piece of piecesOf(answer)) pieces.push(piece);
  return new Blob(pieces, { type: answer.headers.get('content-type') ?? '' });
}

async function textOf(answer: Response): Promise<string> {
  const decoder = new TextDecoder();
  let text = '';
  for await (const piece of piecesOf(answer)) text += decoder.decode(piece, { stream: true });
  return text + decoder.decode();
}

/** A large file may take long on a slow network, as long as it keeps coming. */
async function* piecesOf({ body }: Response) {
  const reader = body?.getReader();
  for (;;) {
    const piece = reader && (await soon(reader.read()));
    if (!piece?.value) return;
    yield piece.value;
  }
}

function soon<T>(coming: Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const stop = after(PATIENCE, () => reject(new Error('No answer')));
    coming.then(resolve, reject).finally(stop);
  });
}
