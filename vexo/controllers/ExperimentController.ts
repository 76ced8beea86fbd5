import * as files from '../../platform/files.ts';
import { int, isMap, mapOf, parseJson, type Section } from '../../platform/record.ts';
import { pathOf, safeInt } from '../VexoUtils/index.ts';

/*
 * The player's variants of what is tried out in the package. The game tells them at each start. This one tells only of two;
 * all else is off unless the app around it says otherwise.
 */

const FILE = 'vexo_experiments.json';

let variants: Record<string, number> = {};

export function routeRequests(message: Section): void {
  if (message.action !== 'update') return;
  if ('experimentsInfo' in message) variants = mapOf(int).read(message.experimentsInfo);
  if (Object.keys(variants).length > 0) files.write(pathOf(FILE), JSON.stringify(variants));
}

/** Adds those that are saved. */
export function load(): void {
  const saved = parseJson(files.readText(pathOf(FILE)));
  if (!isMap(saved)) return;
  for (const [name, variant] of Object.entries(saved)) variants[name] = safeInt(variant);
}

/** 0 is the control group. */
export function getChosenVariant(name: string): number {
  return (Object.hasOwn(variants, name) && variants[name]) || 0;
}
