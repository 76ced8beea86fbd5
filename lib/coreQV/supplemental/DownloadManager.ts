// Not built yet.

/** Fetches a text, keeps a copy of it in the folder and hands it over. Whoever asked hears of nothing else. */
export async function fetchFile(
  url: string,
  _fileName: string,
  _folder: string,
  receive: (text: string) => void,
): Promise<void> {
  const response = await fetch(url).catch(() => undefined);
  if (response?.status === 200) receive(await response.text());
}
