/*
 * What the browser does for the game on other threads: it reads files, decodes pictures and sounds. On a busy machine
 * that takes longer, and time that a test moves has to wait for it. Otherwise the game gives up on its own files after
 * "five seconds", or still starts when the test takes it for started.
 */

declare global {
  var workUnderWay: Set<Promise<unknown>> | undefined;
}

/** Runs in the page before the game does, and from then on notes all such work. */
export function noteWork(): void {
  const noted = new Set<Promise<unknown>>();
  globalThis.workUnderWay = noted;

  const note = (work: Promise<unknown>) => {
    const forget = () => void noted.delete(work);
    noted.add(work);
    work.then(forget, forget);
  };
  const noteUntil =
    (...ends: string[]) =>
    (target: EventTarget) =>
      note(new Promise((resolve) => ends.forEach((end) => void target.addEventListener(end, resolve))));
  function follow<Method extends string, Answer>(
    owner: Record<Method, (...args: never[]) => Answer>,
    method: Method,
    watch: (answer: Answer) => void,
  ): void {
    const begin = owner[method];
    owner[method] = function (this: unknown, ...args) {
      const answer = begin.apply(this, args);
      watch(answer);
      return answer;
    };
  }

  follow(globalThis, 'fetch', note);
  follow(ReadableStreamDefaultReader.prototype, 'read', note);
  follow(Response.prototype, 'blob', note);
  follow(Blob.prototype, 'text', note);
  follow(Blob.prototype, 'arrayBuffer', note);
  follow(HTMLImageElement.prototype, 'decode', note);
  follow(globalThis, 'createImageBitmap', note);
  follow(BaseAudioContext.prototype, 'decodeAudioData', note);
  // Older browsers don't name its class.
  follow(Object.getPrototypeOf(document.fonts) as FontFaceSet, 'load', note);
  follow(IDBFactory.prototype, 'open', noteUntil('success', 'error'));
  follow(IDBDatabase.prototype, 'transaction', noteUntil('complete', 'abort'));
}

/** Runs in the page, and answers when it has nothing left to do or to wait for. */
export async function endOfWork(): Promise<void> {
  do {
    await Promise.allSettled(globalThis.workUnderWay ?? []);
    await scheduler.postTask(() => {}, { priority: 'background' });
  } while (globalThis.workUnderWay?.size);
}
