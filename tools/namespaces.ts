import type { Plugin } from 'vite';

const NAMESPACE = /^import \* as (\w+) from/gm;
const TAKEN = /\bconst \{([^{}=]+)\} =\s+(\w+);/g;

/**
 * Reads `const { puzzleData } = GameController` as `const puzzleData = GameController.puzzleData`. Otherwise a module
 * comes to players with a list of all its names, whoever takes one of them out of it so: together 4 kB.
 */
export function namespaces(): Plugin {
  return {
    name: 'namespaces',
    apply: 'build',
    enforce: 'pre',
    transform(code, id) {
      if (!/\.tsx?$/.test(id)) return;
      const modules = new Set([...code.matchAll(NAMESPACE)].map(([, name]) => name));
      return code.replace(TAKEN, (all, names: string, from: string) => {
        if (!modules.has(from)) return all;
        const fields = names.split(',').filter((name) => name.trim());
        const constants = fields.map((field) => {
          const [name, own = name] = field.split(':').map((part) => part.trim());
          return `${own} = ${from}.${name}`;
        });
        return `const ${constants.join(', ')};`;
      });
    },
  };
}
