import * as clock from '../../platform/clock.ts';
import { breathe } from '../../platform/stillness.ts';

/*
 * Some moments belong to many features: the start, a new screen, each second. A part that fails there stops none of the
 * others; the page's own error event tells of it.
 */

type Part = () => unknown;

const PATIENCE = 5000;

/** Runs the parts in this order. One that takes longer goes on by itself. */
export function run(...parts: Part[]): void {
  for (const part of parts) settle(part, undefined);
}

/** Runs the parts in this order, each in a moment of its own: a finger needn't wait for all of them. */
export async function runApart(...parts: Part[]): Promise<void> {
  for (const part of parts) {
    await breathe();
    settle(part, undefined);
  }
}

/** Runs one part after the other, and waits for none longer than a few seconds. */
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
