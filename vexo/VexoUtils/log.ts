/** For whoever looks for a fault. What a message or a file holds doesn't belong here. */
export function customDebugPrint(message: string): void {
  console.log(`vexo: ${message}`);
}
