import type { Settings } from '../wire/Settings.ts';
import { compress, fileResponse } from './files.ts';

/** The built game's page with the settings in it, for which the game would have to ask otherwise. */
export async function pageWith(settings: Settings, app: string, asked: Headers): Promise<Response | undefined> {
  const asText = new Headers(asked);
  // The settings may be newer than the file.
  for (const header of ['accept-encoding', 'range', 'if-modified-since']) asText.delete(header);
  const page = fileResponse(app, '/index.html', asText);
  if (page?.status !== 200) return page;
  // Nothing in it can end the element.
  const json = JSON.stringify(settings).replaceAll('<', '\\u003c');
  const element = `<script id="settings" type="application/json">${json}</script>`;
  const text = (await page.text()).replace(/<link [^>]*"settings\.json"[^>]*>/, () => element);
  return compress(new Response(text, page), asked);
}
