import { signal } from '@preact/signals';
import type { Owner } from '../../../platform/Owner.ts';

/** The celebration of a purchase, while it is open. */
export const purchaseOverlay = signal<(Owner & { close(): void }) | undefined>();
