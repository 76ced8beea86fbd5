/**
 * The file in which a phone keeps its player's variants of experiments, by its path. These stay whatever the servers
 * say, as their version is below 0.
 */
export function heldVariants(variants: Record<string, number | string>): Record<string, string> {
  const arr = Object.entries(variants).map(([expName, variant]) => {
    return { expName, version: '-1', chosenVariant: `${variant}`, gaDim: 0, variant: [] };
  });
  // An empty list would end all experiments.
  return arr.length > 0 ? { '/flutter-27-local-QVUserExperiment.json': JSON.stringify({ arr }) } : {};
}
