import { md5Of } from '../../platform/md5.ts';
import { VexoAssetManager } from '../config/VexoAssetManager.ts';
import { decodeUri } from '../VexoUtils/values.ts';

/** The pictures of the maker's other games. However an address writes its signs, it is the same picture's. */
export const adwallPictures = new VexoAssetManager(
  'vexo_adwall_assets',
  (url) => `vexo-${md5Of(decodeUri(url) ?? url)}`,
);
