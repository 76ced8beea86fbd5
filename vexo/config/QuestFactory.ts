// Not built yet.

/** Looks what the servers know of the player's quests, and brings both up to date. */
export async function getInGameProgress(): Promise<void> {}
export async function downloadJSONTextFile(
  _url: string,
  _handle: (json: string) => void,
  _name: string,
): Promise<void> {}
