/** The text of a file that the app is packaged with; nothing when it can't be had. */
export async function readAsset(path: string): Promise<string | undefined> {
  try {
    const response = await fetch(path);
    return response.ok ? await response.text() : undefined;
  } catch {
    return undefined;
  }
}
