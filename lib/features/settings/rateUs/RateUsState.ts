import { computed, signal } from '@preact/signals';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as Settings from '../../../core/Settings.ts';
import * as Util from '../../../core/Util/index.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import * as Help from '../../help/Help.ts';
import * as VexoFeatures from '../../quests/VexoFeatures.ts';
import * as RateUsController from './RateUsController.ts';

/** What each number of stars says, from one to five. */
export const feedbackInfo = ['Can do better 😢', 'Average 😕', 'Not bad 🙂', 'Great 😄', 'Phenomenal 😍'] as const;

/** One showing of the sheet that asks for stars. */
export class RateUsState extends Owner {
  /** 0 until the player has chosen. */
  readonly rating = signal(0);
  /** In the player's own words. Only players who aren't delighted are asked for them. */
  readonly feedback = signal('');
  readonly showWritingPad = computed(() => this.rating.value > 0 && this.rating.value < 5);
  private closer: 'close' | 'auto_close' = 'close';

  constructor(source: string) {
    super();
    GameAds.checkToShowBannerAds(CustomRouteObserver.screenName.peek());
    this.own(
      navigation.onBack(() => {
        track(this.closer, '', source);
        return 'pass';
      }),
    );
  }

  rate(stars: number): void {
    this.rating.value = stars;
    if (stars === 5) this.feedback.value = '';
  }

  submit(): void {
    const stars = this.rating.peek();
    if (stars === 0) return;
    this.closer = 'auto_close';
    navigation.back();
    if (stars === 5) praise();
    else Help.sendFeedback(this.feedback.peek());
    track('rate', String(stars), stars === 5 ? 'rating' : 'feedback');
    RateUsController.updateRatingAndBuild(stars);
    VexoFeatures.incrementActionForQuestType('rateUs');
  }
}

/** The app asks for a review, where the phone lets it; elsewhere the store does. */
async function praise(): Promise<void> {
  const isAsked = await Util.makeNativeCall('requestReview', {});
  if (isAsked !== true) Util.openUrl(Settings.get().storeUrls.game);
}

function track(what: string, genus: string, species: string): void {
  TrackUtil.sendProgressTracking('dialog', 'rate_us', what, genus, species);
}
