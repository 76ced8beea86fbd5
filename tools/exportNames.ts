import type { Plugin } from 'vite';

/** "a as b, c": each name, and what it is called on the other side. */
const pairsOf = (list: string) => list.split(',').map((pair) => pair.split(' as '));

/**
 * Lets the first script hand its parts to the later ones by the names that it has for them itself. Otherwise it ends with
 * a list of six hundred pairs, `a1 as b2`, and players wait for 2 kB of them.
 */
export function exportNames(): Plugin {
  return {
    name: 'export-names',
    apply: 'build',
    // Browsers keep a file for as long as it is called the same, and these change after they have got their names.
    augmentChunkHash: () => 'own names',
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
        const game = chunks.find(({ name }) => name === 'game');
        const [list, names] = game?.code.match(/export\{([^}]*)\};?\s*$/) ?? [];
        if (!game || !list || !names) throw new Error('The first script hands out nothing');
        const own = new Map(pairsOf(names).map(([name = '', given = name]) => [given, name]));
        game.code = game.code.replace(list, () => `export{${[...new Set(own.values())].sort()}};`);

        const file = game.fileName.replace(/.*\//, '').replaceAll('.', '\\.');
        const imports = new RegExp(`import\\{([^}]*)\\}(?=from"\\./${file}")`, 'g');
        const lateImports = new RegExp(`(import\\(\`\\./${file}\`\\)\\.then\\((\\w+)=>\\2\\.)([\\w$]+)`, 'g');
        for (const chunk of chunks) {
          chunk.code = chunk.code
            .replace(imports, (_, names: string) => {
              const pairs = pairsOf(names).map(([given = '', here = given]) => `${own.get(given)} as ${here}`);
              return `import{${pairs}}`;
            })
            .replace(lateImports, (_, before: string, _it, given: string) => before + own.get(given));
        }
      },
    },
  };
}
