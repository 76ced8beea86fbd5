import { Phone } from '../play/Phone.ts';
import { Player, savedOn } from '../play/Player.ts';
import { heldVariants } from '../server/configs/heldVariants.ts';
import { Obstacle } from './Obstacle.ts';

const help = `Photographs the game as it runs from its sources:

  npm run shot -- 360x640 STEP…

  open:VIEW              shows a page by its name in lib/views.ts; open:VIEW,{"a":1} gives it properties
  dialog:VIEW            likewise a dialog
  tap:KEY, tap:180,400   touches a view by its data-key, or a point
  drag:90,400,270,400    draws a finger from point to point
  do:CODE                runs code that finds the modules of lib/testing/modules.ts in "game", and prints what it returns
  level:NUMBER           the player has come so far; otherwise they are new
  file:PATH=TEXT         is on the phone before the game starts
  variant:NAME=NUMBER    likewise the player's variant of an experiment
  wait:MS                lets the game's time go on; in between it stands still
  NAME.png               takes a picture`;

const steps: Record<string, (phone: Phone, value: string) => Promise<unknown>> = {
  open: (phone, view) => phone.run(`navigation.push(${opening(view)})`),
  dialog: (phone, view) => phone.run(`navigation.showDialog(${opening(view)})`),
  tap: (phone, place) => phone.tap(points(place)[0] ?? place),
  drag: (phone, way) => phone.drag(points(way)),
  do: async (phone, code) => {
    const result = await phone.run(code);
    if (result !== undefined) console.log(result);
  },
  wait: (phone, ms) => phone.wait(Number(ms)),
};

/** What was done before the game began. */
const PREPARATIONS = /^(level:\d|file:|variant:)/;

export async function main(args: string[]): Promise<void> {
  const [, width, height] = args[0]?.match(/^(\d+)x(\d+)$/) ?? [];
  if (!width) throw new Obstacle(help);
  const level = args.map((arg) => Number(arg.match(/^level:(\d+)$/)?.[1])).find(Boolean);
  const saved = level ? savedOn(level, Date.now()) : {};
  const phone = await Phone.open({
    width: Number(width),
    height: Number(height),
    files: { ...saved, ...heldVariants(given(args, 'variant')), ...given(args, 'file') },
    isStill: true,
  });
  try {
    // What it asks a new player would lie over everything.
    if (await phone.run('return game.privacy.shouldShowPrivacyPolicyPopup()')) await new Player(phone).begin();
    for (const arg of args.slice(1)) {
      const [, name = '', value = ''] = arg.match(/^(\w+):(.*)$/s) ?? [];
      if (arg.endsWith('.png')) await phone.photograph(arg);
      else if (!PREPARATIONS.test(arg)) await (steps[name] ?? refuse(arg))(phone, value);
    }
  } finally {
    await phone.close();
  }
}

/** What the phone has from the beginning: texts by name. */
function given(args: string[], kind: 'file' | 'variant'): Record<string, string> {
  const pairs = args.map((arg) => arg.match(new RegExp(`^${kind}:(.+?)=(.*)$`, 's'))).filter((match) => match !== null);
  return Object.fromEntries(pairs.map(([, name, text]) => [name, text]));
}

/** "StoreScreen" or "StoreScreen,{…}" as what navigation is asked for. */
function opening(text: string): string {
  const [, view, props = '{}'] = text.match(/^(\w+),?(.*)$/s) ?? [];
  return `{ name: '/${view}', view: '${view}', props: ${props || '{}'} }`;
}

function points(text: string) {
  const numbers = text.split(',').map(Number);
  if (numbers.some(Number.isNaN)) return [];
  return numbers.flatMap((x, i) => (i % 2 ? [] : [{ x, y: numbers[i + 1] ?? 0 }]));
}

function refuse(step: string): never {
  throw new Obstacle(`There is no step "${step}".\n\n${help}`);
}
