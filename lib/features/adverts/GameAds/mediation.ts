import type { Section } from '../../../../platform/record.ts';
import * as AdMonetization from '../../../../taviq/AdMonetization.ts';

/** Tells whoever has the adverts something, or asks them. */
export function call(method: string, more: Section = {}): Promise<unknown> {
  return AdMonetization.route({ action: 'flutterGameCall', method, ...more });
}

/** No answer is a no. */
export async function ask(method: string, more?: Section): Promise<boolean> {
  return (await call(method, more)) === true;
}
