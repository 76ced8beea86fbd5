/* The ids by which the maker's games and the attribution service know a player: some phones give none. */

const NONE = '00000000-0000-0000-0000-000000000000';

/** Android (0 and 2) and iOS (1). */
const isKnownClient = (clientId: number) => [0, 1, 2].includes(clientId);

function isValidAdjustId(id: string, clientId: number): boolean {
  return isKnownClient(clientId) && /^[a-z\d]{32}$/i.test(id);
}

function isValidAdvertiserId(id: string, clientId: number): boolean {
  const isOne = id.length === 36 && /^[a-z\d]{32}$/i.test(id.replaceAll('-', ''));
  return isKnownClient(clientId) && isOne && id !== NONE;
}

export function isValidXpromoId(id: string, clientId: number): boolean {
  return isValidAdjustId(id, clientId) || isValidAdvertiserId(id, clientId);
}
