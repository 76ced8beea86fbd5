// Not built yet.

/** A value by which the servers tune quests and promotions: a text, a list of texts, or lists by name. */
export function getRuntime(_name: string, _index?: number | string): unknown {
  return undefined;
}
