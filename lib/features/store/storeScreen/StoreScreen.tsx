import { useLayoutEffect, useState } from 'preact/hooks';
import * as Payments from '../Payments.ts';
import * as StoreLogic from '../StoreLogic.ts';
import { BundleStore } from './BundleStore.tsx';
import { PlainStore } from './PlainStore.tsx';

export interface Visit {
  /** Where the player comes from, as rows name it. */
  trackGenus?: string;
  /** The visit began on the day's puzzle. */
  useDCDialog?: boolean;
}

/** One of two stores, which stays the same however long the visit is. On a slow network, what it sells may come later. */
export function StoreScreen(visit: Visit) {
  const [Store] = useState(() => (StoreLogic.hasBundles() ? BundleStore : PlainStore));
  useLayoutEffect(() => void Payments.fetchMissingPrices(), []);
  return <Store key={`${StoreLogic.catalogue.value !== undefined}`} {...visit} />;
}
