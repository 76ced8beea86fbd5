import { above } from '../above.ts';

/** Something has arrived that the network package needs to start. */
export function checkAndCallVexoInit(): void {
  above.initVexo();
}
