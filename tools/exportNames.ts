import type { Plugin } from 'vite';

/** "a as b, c as d" */
const pairsOf = (list: string) => list.split(',').map((pair) => pair.split(' as '));

/**
 * Lets the first script hand its parts to the later ones by the short names that it has for them itself. Otherwise it
 * ends with a list of six hundred pairs, `a1 as b2`: players wait for 2 kB of them.
 */
export function exportNames(): Plugin {
  return {
    name: 'export-names',
    apply: 'build',
    // Browsers keep a file for as long as its name stays the same.
    augmentChunkHash: () => 'own names',
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
        const first = chunks.find(({ name }) => name === 'game');
        if (!first) return;
        const own = new Map<string, string>();
        first.code = first.code.replace(/export\{([^}]*)\};?\s*$/, (_, list: string) => {
          for (const [name = '', given = name] of pairsOf(list)) own.set(given, name);
          return `export{${[...own.values()].sort()}};`;
        });
        const file = first.fileName.replace(/.*\//, '');
        for (const chunk of chunks) {
          chunk.code = chunk.code
            .replace(/import\{([^}]*)\}from"\.\/([^"]*)"/g, (all, list: string, from: string) => {
              if (from !== file) return all;
              const names = pairsOf(list).map(([given = '', here = given]) => [own.get(given), here]);
              return `import{${names.map(([name, here]) => (name === here ? name : `${name} as ${here}`))}}from"./${file}"`;
            })
            .replace(/import\(`\.\/([^`]*)`\)\.then\((\w+)=>\2\.([\w$]+)\)/g, (all, from, it, given) =>
              from === file ? `import(\`./${file}\`).then(${it}=>${it}.${own.get(given)})` : all,
            );
        }
      },
    },
  };
}
