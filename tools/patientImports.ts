import type { Plugin } from 'vite';

/** In Vite's helper, which has the browser ask for all that a script needs: here it turns to the next file. */
const NEXT = 'const link = document.createElement("link");';

/** Runs in the page. Resolves when the browser has the whole script. */
async function fetchScript(address: URL): Promise<void> {
  const patience = new AbortController();
  // Some networks never answer. Whoever waits for the script asks again, or tells the player. On a slow one, other files may
  // take more than a minute before it is this one's turn.
  const alarm = setTimeout(() => patience.abort(), 120_000);
  const answer = await fetch(address, { signal: patience.signal });
  clearTimeout(alarm);
  // An error's page is no script, nor is a café's login page. What else has come is one: on an iPhone, an app's files have no
  // type that the page could read.
  const isPage = answer.headers.get('content-type')?.includes('html');
  if (!answer.ok || isPage) throw new Error(`No script at ${address}`);
  await answer.blob();
}

/**
 * Has the game import a script only once the browser has all of it. Up to Chromium 143 at least, a page that was refused a
 * script once never gets it, however often it asks, and a phone's network has many gaps. A file can be fetched again.
 */
export function patientImports(): Plugin {
  return {
    name: 'patientImports',
    apply: 'build',
    // Otherwise the helper leaves the script's own file to the import.
    config: () => ({
      build: {
        modulePreload: {
          resolveDependencies: (file, others, { hostType }) =>
            hostType === 'js' ? [...new Set([file, ...others])] : others,
        },
      },
    }),
    transform: {
      filter: { id: /preload-helper/ },
      handler(code) {
        if (!code.includes(NEXT)) throw new Error('Vite asks for scripts in another way now.');
        return `const fetchScript = ${fetchScript};${code.replace(NEXT, `if (!isCss) return fetchScript(dep); ${NEXT}`)}`;
      },
    },
  };
}
