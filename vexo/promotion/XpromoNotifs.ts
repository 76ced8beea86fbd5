// Not built yet.

/** The quest that a notification has promised more coins for. */
export function getQuestForRedirection(): string {
  return '';
}

export function resetXpromoNotifMultiplier(_reward: number): void {}
/** The player is sent to another game: a notification is to bring them back. */
export function checkAndSetXpromoComeBackNotif(_questId: string, _gameId: number): void {}
