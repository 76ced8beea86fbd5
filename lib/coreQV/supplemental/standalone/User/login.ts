import { signal } from '@preact/signals';

/** A login reply has been applied since the start. */
export let userDataLoaded = false;

/** A login has made or changed the account: whoever loads the experiments next has the game's state synced. */
export const shouldForceSyncGameObj = signal(false);

/** What the game does about a changed account. It sets this when it starts. */
export const gameSyncCallBack = signal<((updated: boolean, created: boolean, fbLogin: boolean) => void) | undefined>();

/** Logs the player in: until there is an account, or again when forced. 1 is the social network, 2 is Apple. */
export function syncToServer(_force: boolean, _network: number): void {
  userDataLoaded = true;
}

/** The player has bought something. */
export function setIsPayer(): void {}

/** What the player typed into the contact form. */
export function updateNameEmail(_name: string, _email?: string): void {}
