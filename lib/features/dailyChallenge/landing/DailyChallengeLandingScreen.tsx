import { useOwned } from '../../../../platform/Owner.ts';
import * as ColorsData from '../../../game/ColorsData.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import look from '../../../widgets/look.module.css';
import * as theme from '../../../widgets/theme.ts';
import { LLPTopBar } from '../../journey/LLPTopBar.tsx';
import { NavBar } from '../../journey/NavBar.tsx';
import { Ftue } from '../../tutorials/Ftue.tsx';
import * as FtueController from '../../tutorials/FtueController.ts';
import '../quoteFont.css';
import { StreakOverlay } from '../overlays/StreakOverlay.tsx';
import { CallToAction } from './CallToAction.tsx';
import css from './DailyChallengeLandingScreen.module.css';
import { collectionButtonKey } from './DailyChallengeLandingScreen.ts';
import { DCLandingState, isForced } from './DCLandingState.ts';
import { FlyingQuote } from './FlyingQuote.tsx';
import { Gift } from './Gift.tsx';
import { MilestoneBar } from './MilestoneBar.tsx';
import { QuoteSheet } from './QuoteSheet.tsx';
import { StreakArea } from './StreakArea.tsx';

/** The day's quote on a calendar, what solving it brings, and the way to its puzzle. */
export function DailyChallengeLandingScreen() {
  const page = useOwned(() => new DCLandingState());
  const { fade, collecting, hasStreak } = page;
  // What shows the records is drawn anew with them, and its countdown begins anew.
  const version = page.changes.value;
  const lit = isForced() ? css.lit : '';
  // Otherwise the quote would be read among the words above it.
  const isBlurred = page.isBlurred.value || page.milestones.reward?.stage.value === 'open';
  return (
    <main
      class={css.screen}
      style={{ ...theme.styleOf(ColorsData.data.RD.c), backgroundImage: `url(${QVThemes.url('dc_bg.webp')})` }}
    >
      <div class={css.page} inert={!page.isTouchable.value} data-blurred={isBlurred || undefined}>
        <LLPTopBar
          onBack={() => page.goBack()}
          onSettings={() => page.openSettings()}
          onStore={() => page.openStore()}
          backRef={fade.back}
          settingsRef={fade.settings}
          storeRef={fade.store}
        />
        <section class={`${css.calendar} ${lit}`} key={`calendar ${version}`}>
          <div class={`${look.band} ${css.head}`}>
            <img class={look.rays} src={QVThemes.url('popup_header.png')} alt="" />
            <h1>Daily Challenge</h1>
          </div>
          <QuoteSheet isFresh={page.isFresh.value} sheetRef={collecting.sheet.ref} />
          {hasStreak ? <StreakArea scene={page.streak} /> : <MilestoneBar page={page} />}
          <i class={css.rings} style={{ backgroundImage: `url(${QVThemes.url('calendar_ring.png')})` }} />
        </section>
        <i class={`${look.dusk} ${css.dusk}`} />
        <div class={`${css.action} ${lit}`} ref={page.button} key={`action ${version}`}>
          <CallToAction />
        </div>
        <NavBar
          selectedIndex={0}
          collectionButtonKey={collectionButtonKey}
          onLeave={() => FtueController.hideFtue(false)}
        />
        <Ftue />
      </div>
      {collecting.isOn.value && <FlyingQuote collecting={collecting} />}
      {page.milestones.reward && <Gift reward={page.milestones.reward} />}
      <StreakOverlay page={page} />
    </main>
  );
}
