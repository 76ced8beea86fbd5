import { int, layout, listOf, may, must, type Of, parseList, real, text } from '../../../platform/record.ts';
import * as Log from '../Log.ts';
import * as Track from '../tracking/Track/index.ts';
import * as Util from '../Util/index.ts';

const variant = layout({ name: must('name', int), prob: must('prob', real) });
const packaged = layout({
  name: must('expname', text),
  android: must('androidInfo', text),
  ios: must('iosInfo', text),
});

/** A question that is put to the players: each has one of its variants. */
export const Experiment = layout({
  expName: must('expName', text),
  /** A whole number. Below 0, the experiment runs on every platform, and the device keeps the variant that it has. */
  version: must('version', text),
  /** The player's, by its number; empty until there is one. */
  chosenVariant: may('chosenVariant', text),
  /** The experiment's number in the analytics. */
  gaDim: must('gaDim', int),
  androidSwitch: may('androidSwitch', int, 1),
  iosSwitch: may('iosSwitch', int, 1),
  /** Each variant's share of the players. Variants are numbered in this order, from 0. */
  variants: must('variant', listOf(variant)),
});
export type Experiment = Of<typeof Experiment>;

/** Reads "name:version:number:android:ios:[0.5,0.5];…". Throws when a number isn't one. */
export function readDefinitions(text: string): Experiment[] {
  const entries = text.split(';').filter(Boolean);
  return entries.map((entry) => {
    const [expName, version, gaDim, android, ios, shares = ''] = entry.split(':');
    const variant = shares.slice(1, -1).split(',');
    return Experiment.read({
      expName,
      version,
      gaDim: Number(gaDim),
      androidSwitch: Number(android),
      iosSwitch: Number(ios),
      variant: variant.map((prob, name) => ({ name, prob: Number(prob) })),
    });
  });
}

/** The experiments that the app brings along for its platform. */
export function readPackaged(json: string): Experiment[] {
  const entries = listOf(packaged).read(parseList(json));
  const texts = entries.flatMap(({ name, android, ios }) => {
    const info = Util.isIOS() ? ios : android;
    return info ? [`${name}:${info}`] : [];
  });
  return readDefinitions(texts.join(';'));
}

/** Whether it runs on this platform. */
export function isAvailable({ version, androidSwitch, iosSwitch }: Experiment): boolean {
  return Number(version) < 0 || (Util.isIOS() ? iosSwitch : androidSwitch) === 1;
}

/** 0 is the control group, and whoever isn't in the experiment. */
export function variantOf(experiment: Experiment): number {
  return isAvailable(experiment) ? Util.safeInt(experiment.chosenVariant) : 0;
}

/** Gives the player a variant: by chance, or by the one that they had in an earlier version. */
export function allocateVariant(experiment: Experiment, previous?: Experiment): void {
  if (!isAvailable(experiment)) return;
  const { expName, version, variants } = experiment;
  const isLater = previous && Number(previous.version) < Number(version);
  const number = isLater ? move(experiment, previous) : draw(variants.map(({ prob }) => prob));
  experiment.chosenVariant = `${number}`;
  Track.trackCounter('experiment', expName, version, number ? `var${number}` : 'control', 'allocate', '', '', '0');
  Log.d(`Experiment allocated: ${expName} ${number}`);
}

/** As few players as possible move: from variants whose share has shrunk to those whose share has grown. */
function move(experiment: Experiment, previous: Experiment): number {
  const held = variantOf(previous);
  const share = shareOf(previous, held);
  if (Math.random() * share >= share - shareOf(experiment, held)) return held;
  const gains = experiment.variants.map(({ prob }, i) => Math.max(0, prob - shareOf(previous, i)));
  const sum = gains.reduce((sum, gain) => sum + gain, 0);
  return draw(gains.map((gain) => gain / sum));
}

function shareOf({ variants }: Experiment, number: number): number {
  return variants[number]?.prob ?? 0;
}

/** Draws one of the shares and answers its place. What they leave of the whole belongs to the control group. */
function draw(shares: number[]): number {
  let place = Math.random();
  const number = shares.findIndex((share) => {
    place -= share;
    return place < 0;
  });
  return Math.max(0, number);
}
