// Not built yet.
export function resetOpenPopups(): void {}
