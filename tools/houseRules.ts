import { posix } from 'node:path';
import { parseAst, transformWithOxc } from 'vite';

/** What each folder may import besides itself and packages. */
const imports: Record<string, string[]> = {
  'index.ts': ['lib/main.ts', 'lib/MainApp.tsx', 'host/', 'platform/'],
  platform: [],
  wire: [],
  lib: ['platform/', 'wire/', 'vexo/', 'taviq/', 'assets/configs/'],
  vexo: ['platform/', 'wire/'],
  taviq: ['platform/', 'wire/'],
  host: ['platform/', 'wire/'],
  server: ['wire/'],
  tools: ['server/', 'play/'],
  play: ['server/', 'tools/'],
};

/** The floors of `lib/`, from the ground up: each may import from itself and from those below. */
const floors = ['lib/core/', 'lib/game/', 'lib/widgets/', 'lib/features/', 'lib/'];

/** The one list of `lib/` that leads from a name to a view. */
const VIEWS = 'lib/views.ts';

interface Node {
  type: string;
  [key: string]: unknown;
}

/** What a file does against ARCHITECTURE.md, a line for each place. */
export async function faultsIn(path: string, source: string): Promise<string[]> {
  // Without types, only those imports are left that happen.
  const { code } = await transformWithOxc(source, path, { sourcemap: false });
  const program = parseAst(code) as unknown as Node;
  const faults = new Set<string>();

  const [home] = path.split('/');
  const isLogic = home === 'lib' && path.endsWith('.ts') && path !== VIEWS;
  for (const target of importsOf(program, path)) {
    const isOpen = target.startsWith(`${home}/`) || imports[home]?.some((open) => target.startsWith(open));
    if (!isOpen) faults.add(`${path} imports ${target}`);
    if (home === 'lib' && floorOf(target) > floorOf(path)) faults.add(`${path} imports ${target}`);
    if (isLogic && target.endsWith('.tsx')) faults.add(`${path} imports the view ${target}`);
    // It would be loaded before there is anything to see of its view.
    const isForeignState = target.endsWith('State.ts') && !path.endsWith('State.ts');
    if (isLogic && isForeignState) faults.add(`${path} imports ${target}, which belongs to a view`);
  }
  if (home === 'lib' || home === 'vexo') {
    for (const name of usedAtOnce(program, path)) faults.add(`${path} uses ${name} while it is being imported`);
  }
  return [...faults];
}

function floorOf(path: string): number {
  return floors.findIndex((floor) => path.startsWith(floor));
}

/** Our own files that the program imports, now or later. */
function importsOf(program: Node, path: string): string[] {
  return [...nodesIn(program)].flatMap(({ source }) => {
    const address = (source as Node | null)?.value;
    return typeof address === 'string' && address.startsWith('.') ? [posix.join(posix.dirname(path), address)] : [];
  });
}

/** What the program takes from other files of `lib/` and `vexo/` and needs at once, when they may not be there yet. */
function usedAtOnce(program: Node, path: string): Set<string> {
  const foreign = new Set<unknown>();
  const callables = new Map<unknown, Node>();
  for (const statement of program.body as Node[]) {
    const isForeign =
      statement.type === 'ImportDeclaration' && /^(lib|vexo)\//.test(importsOf(statement, path)[0] ?? '');
    if (isForeign) for (const { local } of statement.specifiers as { local: Node }[]) foreign.add(local.name);
    const declared = (statement.declaration ?? statement) as Node;
    if (/^(Function|Class)Declaration/.test(declared.type)) callables.set((declared.id as Node | null)?.name, declared);
  }

  const used = new Set<string>();
  const visit = (node: Node): void => {
    if (node.type === 'Identifier' && foreign.has(node.name)) used.add(`${node.name}`);
    if (/^(Call|New)Expression/.test(node.type)) {
      const callee = node.callee as Node;
      partsWhenCalled(callables.get(callee.name) ?? callee).forEach(visit);
      callables.delete(callee.name);
    }
    partsAtOnce(node).forEach(visit);
  };
  visit(program);
  return used;
}

/** The parts of a node that run when the node itself does, without mere names. */
function partsAtOnce(node: Node): Node[] {
  const { type, computed, object, value, init } = node as Node & Record<string, Node | null>;
  if (/Function|^Import|^ExportSpecifier|^ExportAll|^MethodDefinition/.test(type)) return [];
  if (type === 'PropertyDefinition' && !node.static) return [];
  if (type === 'VariableDeclarator') return init ? [init] : [];
  if (type === 'MemberExpression' && !computed && object) return [object];
  if (/^Property/.test(type) && !computed) return value ? [value] : [];
  return childrenOf(node);
}

/** What a function does, or a class when one of it is made. */
function partsWhenCalled({ type, body }: Node): Node[] {
  if (!body) return [];
  if (!/^Class/.test(type)) return [body as Node];
  const members = (body as Node).body as { kind?: string; value?: Node }[];
  return members.flatMap(
    ({ kind, value }) => (kind === 'constructor' ? value?.body : kind ? [] : value) ?? [],
  ) as Node[];
}

function* nodesIn(node: Node): Generator<Node> {
  yield node;
  for (const child of childrenOf(node)) yield* nodesIn(child);
}

function childrenOf(node: Node): Node[] {
  return Object.values(node)
    .flat()
    .filter((value): value is Node => typeof (value as Node | null)?.type === 'string');
}
