import type { Plugin, Rolldown } from 'vite';
import { isFirst } from './firstDownload.ts';

/** Newer browsers compile a script that begins so as a whole, beside the page, and not function by function in it. */
const HINT = '//# allFunctionsCalledOnLoad\n';

/** Has the browser read the game's script early: nearly all of it runs at the start. */
export function gameScript(): Plugin {
  return {
    name: 'gameScript',
    apply: 'build',
    enforce: 'post',

    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        for (const script of scriptsIn(bundle)) script.code = HINT + script.code;
      },
    },

    // The page fetches what its template names before it runs anything of it.
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle = {} }) {
        const links = scriptsIn(bundle).flatMap(({ fileName, viteMetadata }) => [
          `<link rel="modulepreload" crossorigin href="./${fileName}" />`,
          ...[...(viteMetadata?.importedCss ?? [])].map(
            (style) => `<link rel="preload" as="style" crossorigin href="./${style}" />`,
          ),
        ]);
        return html.replace('</template>', () => `${links.join('')}</template>`);
      },
    },
  };
}

function scriptsIn(bundle: Rolldown.OutputBundle): Rolldown.OutputChunk[] {
  return Object.values(bundle).filter(
    (file) => file.type === 'chunk' && file.moduleIds.some(isFirst),
  ) as Rolldown.OutputChunk[];
}
