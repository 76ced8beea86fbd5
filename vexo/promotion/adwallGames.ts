import { adwallPictures } from '../config/VexoAssetManager.ts';
import type { AdwallGameInfo, AdwallV2GlobalQuests } from '../records/adwall.ts';
import { state } from '../state.ts';
import * as VexoConstants from '../VexoConstants.ts';
import * as AdwallFactory from './AdwallFactory.ts';

/* The games on the wall, and their pictures. */

export const makerLogoUrl = () => `${VexoConstants.adwallImagesUrl()}icons/qv_logo.png`;

export function describe({ gameHosted: id, description, creatives }: AdwallV2GlobalQuests): AdwallGameInfo {
  const images = VexoConstants.adwallImagesUrl();
  const [folder, key] = state.adwall?.isTablet ? ['carousel_tab', 'carousel_tab'] : ['carousel', 'adwall_carousel'];
  return {
    icon: creatives.get('adwall_icon') || `${images}icons/icon_${id}.png`,
    name: description,
    carousel: creatives.get(key) || `${images}${folder}/carousel_${id}.jpg`,
    id,
  };
}

/** Of this game; empty when nobody promotes it. */
export function getOwnIcon(): string {
  const self = AdwallFactory.getSelf();
  return self ? describe(self).icon : '';
}

const picturesOfGames = () =>
  AdwallFactory.getAdwallQuests()
    .map(describe)
    .flatMap(({ icon, carousel }) => [icon, carousel]);

export function arePicturesThere(): boolean {
  return picturesOfGames().every((url) => adwallPictures.isAssetAvailable(url));
}

export function fetchPictures(): void {
  for (const url of [getOwnIcon(), ...picturesOfGames(), makerLogoUrl()]) if (url) adwallPictures.addAsset(url);
}
