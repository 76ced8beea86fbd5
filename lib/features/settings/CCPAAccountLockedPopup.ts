// Not built yet.
export function show(): void {}
export function closePopup(): void {}
