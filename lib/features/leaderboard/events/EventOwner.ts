/** What makes points, when an event starts and what it pays: the rules of one kind of event. */
export interface EventOwner {
  /** As the schedule names it. */
  type: string;
  /** In seconds. */
  refreshIntervalForLb: number;
  /** Ask only for the scores once the room is full. */
  shouldUseRefreshOpt: boolean;
  /** From the moment a player has a room, the event ends for them when it was settled then, whatever the schedule says. */
  isEndSettled: boolean;
  /** The player has won coins that this device hasn't paid. Another one of theirs may do so at any time. */
  isPrizeDue(): boolean;
  trackingCallback(name: string, ...more: string[]): void;
  /** The schedule has the next event. */
  nextEventCallback?(): void;
  /** The player has got a room. */
  fetchResponseCallback(): void;
  refreshResponseCallback(): void;
  /** A score was set, the player's own or another's. */
  scoreUpdateCallback?(userId: string, score: number): void;
  /** The event is over, and its results are on their way. */
  finalRefreshCallback?(): void;
  /** … and they are there. */
  finalRefreshRespReceivedCallback(): void;
  /** The event is over, and there is nothing more to wait for. */
  expireEventCallback(): void;
}
