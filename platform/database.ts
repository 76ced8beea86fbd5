import { after } from './clock.ts';

/* The browser's own database: small files in one store, large ones in another. */

/** In milliseconds. Some databases never answer; one that takes longer is as good as none. */
const PATIENCE = 5000;

export function open(): Promise<IDBDatabase> {
  return inTime((resolve, reject) => {
    const opening = indexedDB.open('files', 1);
    opening.onupgradeneeded = () => {
      opening.result.createObjectStore('small', { keyPath: 'path' });
      opening.result.createObjectStore('large');
    };
    opening.onsuccess = () => resolve(opening.result);
    opening.onerror = () => reject(opening.error);
  });
}

/** Resolves with the answer when it is on the disk. */
export function request<T>(
  database: IDBDatabase,
  store: 'small' | 'large',
  mode: IDBTransactionMode,
  ask: (store: IDBObjectStore) => IDBRequest<T>,
): Promise<T> {
  return inTime((resolve, reject) => {
    const transaction = database.transaction(store, mode);
    const request = ask(transaction.objectStore(store));
    transaction.oncomplete = () => resolve(request.result);
    transaction.onabort = () => reject(transaction.error);
    // Otherwise the browser first waits for more requests, and a page that dies in the meantime takes all of them along.
    // Reading has time for that; up to Chromium 127 it would lose its answer.
    if (mode === 'readwrite') transaction.commit();
  });
}

function inTime<T>(begin: (resolve: (answer: T) => void, reject: (error: unknown) => void) => void): Promise<T> {
  return new Promise<T>((resolve, reject) => {
    const stop = after(PATIENCE, () => reject(new Error('The database does not answer.')));
    new Promise(begin).finally(stop).then(resolve, reject);
  });
}
