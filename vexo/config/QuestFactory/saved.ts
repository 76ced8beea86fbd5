import * as files from '../../../platform/files.ts';
import { reasonOf } from '../../../platform/reasonOf.ts';
import { pathOf, sendTracking } from '../../VexoUtils/index.ts';

/** Gives a saved text to whoever can read it. One that is damaged is put on record, and costs nothing else. */
export function useSaved(name: string, fault: string, use: (text: string) => void, track = trackFailure): void {
  attempt(
    fault,
    () => {
      const text = files.readText(pathOf(name));
      if (text) use(text);
    },
    track,
  );
}

export function save(name: string, text: string): void {
  files.write(pathOf(name), text);
}

export function attempt(fault: string, step: () => void, track = trackFailure): void {
  try {
    step();
  } catch (error) {
    track(fault, error);
  }
}

export function trackFailure(fault: string, error: unknown): void {
  sendTracking('debug', 'loadFailure', reasonOf(error), 'quest_center', fault, 'view_flutter');
}

/** The row for rules and for texts in another language. */
export function trackUnreadable(fault: string, error: unknown): void {
  sendTracking('debug', 'log', 'loadFailure', 'quest_center', fault, '', reasonOf(error));
}
