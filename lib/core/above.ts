/** Serves a route of the app's messages: `Serving` says which names it can count on. */
export type Handler = (message: never, json: string) => unknown;

/** What the core services need from the game that uses them. */
interface Above {
  /** Each second while the player is here, with the number of whole seconds so far. A late tick leaves numbers out. */
  timer(tick: number): void;

  // What the app around the game tells of its life.
  onStart(): void;
  onResume(): void;
  onPause(): void;
  /** The player has left; on a phone nothing may follow. */
  onStop(): void;

  /** What serves the routes of the app's messages that the core services don't serve themselves. */
  routes: ReadonlyMap<string, Handler>;
  /** Opens the application of any other route. */
  handleRouting(route: string): void;
  /** An application has come into the game's place, or has left it. */
  handleAppChange(): void;

  /** A login has changed or made the account, or was one with the social network. */
  handleUserResponseActions(isUpdated: boolean, isCreated: boolean): void;
  /** The player has had the account deleted, on another device: by this request. */
  handleDeletion(requestId: string): void;
  /** New runtime values are there. */
  updateRuntimes(): void;
  /** The player's experiments have been loaded or have changed. */
  updateUserExpAlloc(): void;
  /** Something has arrived that the network package needs to start. */
  initVexo(): void;
  /** Shows a text for a moment. */
  showToaster(message: string): void;
}

export let above: Above;

export function handOver(given: Above): void {
  above = given;
}
