import { int, layout, may, text } from '../platform/record.ts';
import { StoredRecord } from '../platform/StoredRecord.ts';
import * as Config from './Config.ts';

/** What is known of the player's adverts, also at the next start. */
export const mediationData = new StoredRecord(
  () => Config.pathOf('mediation.json'),
  layout({
    mediationType: may('mediationType', text, 'ironSource'),
    userMaxBannersVariant: may('userMaxBannersVariant', int),
    userMaxInterstitialsVariant: may('userMaxInterstitialsVariant', int),
    userMaxVideosVariant: may('userMaxVideosVariant', int),
    userISVariant: may('userISVariant', int),
    maxBannerUserType: may('maxBannerUserType', text, 'd'),
    maxInterstitialUserType: may('maxInterstitialUserType', text, 'd'),
    maxVideoUserType: may('maxVideoUserType', text, 'd'),
    ironsourceUserType: may('ironsourceUserType', text, 'd'),
    /** The second in which the day of the last session began. */
    lastDay: may('lastDay', int),
  }),
);
