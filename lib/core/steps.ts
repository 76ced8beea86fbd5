import * as clock from '../../platform/clock.ts';

/*
 * Some moments belong to many features: the start, a new screen, each second. Whoever fails there keeps none of the
 * others from doing their part; the page's own error event tells of it.
 */

type Part = () => unknown;

const PATIENCE = 5000;

/** Has everybody do their part, in this order. What takes longer goes on by itself. */
export function run(...parts: Part[]): void {
  for (const part of parts) settle(part, undefined);
}

/** Has one after the other do their part. Nobody is waited for longer than a few seconds. */
export async function runInTurn(...parts: Part[]): Promise<void> {
  for (const part of parts) await ask(part, undefined);
}

/** What a feature answers; the other answer when it fails or can't decide. */
export function ask<T>(question: () => T | Promise<T>, otherwise: T): Promise<T> {
  return new Promise((resolve) => {
    const stop = clock.after(PATIENCE, () => resolve(otherwise));
    settle(question, otherwise).then((answer) => {
      stop();
      resolve(answer);
    });
  });
}

async function settle<T>(question: () => T | Promise<T>, otherwise: T): Promise<T> {
  try {
    return await question();
  } catch (error) {
    queueMicrotask(() => {
      throw error;
    });
    return otherwise;
  }
}
