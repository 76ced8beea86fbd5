import { openServer, serve } from './server.ts';
import { serveSources } from './sources.ts';

/** What is saved in the editor is on the page at once. */
export async function main(): Promise<void> {
  console.log(`Word Search, from its sources: ${await serve(await serveSources(openServer()))}`);
}
