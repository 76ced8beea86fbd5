import type { Plugin } from 'vite';

/** In Vite's helper, which has the browser ask for all that a script needs: here it turns to the next file. */
const NEXT = 'const link = document.createElement("link");';
/**
 * Neither an error's page nor a café's login page is a script. What else has come is one: on an iPhone, an app's files have
 * no type that the page could read.
 */
const FETCH = `if (!isCss) return fetch(dep).then((answer) => {
  if (!answer.ok || answer.headers.get('content-type')?.includes('html')) throw new Error('No script at ' + dep);
  return answer.blob();
});`;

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
        return code.replace(NEXT, `${FETCH}\n${NEXT}`);
      },
    },
  };
}
