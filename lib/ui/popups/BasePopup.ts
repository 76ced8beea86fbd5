// Not built yet.
export function resetOpenPopups(): void {}

export function getIsAnyPopupOpen(): boolean {
  return false;
}
