/** Tells the help and privacy screens about the player. */
export async function setTriggerParamsForHelpCenter(
  _client: string,
  _pnp: string,
  _puzzlesSolved: string,
): Promise<void> {}

export async function openHelpCenter(_client: string, _pnp: string, _puzzlesSolved: string): Promise<void> {}

export async function openHelpBot(_client: string, _pnp: string, _puzzlesSolved: string): Promise<void> {}

export async function sendFeedback(_pnp: string, _puzzle: string, _message: string): Promise<void> {}
