// Not built yet.
export async function loadCountryData(): Promise<void> {}
