import { useMemo } from 'preact/hooks';
import { LazyList } from '../../../platform/lists/LazyList.tsx';
import { ScrollThumb } from '../../../platform/lists/ScrollThumb.tsx';
import { useOwned } from '../../../platform/Owner.ts';
import { Vector } from '../../../platform/vector/Vector.tsx';
import * as Positioning from '../../core/Positioning.ts';
import * as ColorsData from '../../game/ColorsData.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import { FlyingCoins } from '../../widgets/FlyingCoins.tsx';
import look from '../../widgets/look.module.css';
import present from '../../widgets/present.module.css';
import * as QVGestureDetector from '../../widgets/QVGestureDetector.ts';
import { ScreenConfetti } from '../../widgets/ScreenConfetti.tsx';
import { BackButton } from '../../widgets/TopBarWidgets.tsx';
import * as theme from '../../widgets/theme.ts';
import { StoreIconBlock, StoreScreenIcon } from '../store/StoreIconBlock.tsx';
import { EventTimer } from './events/EventTimer.tsx';
import { InfoButton } from './events/InfoButton.tsx';
import type { LeaderboardUser } from './events/LeaderboardData.ts';
import { ResultsLoader } from './events/ResultsLoader.tsx';
import { TimePill } from './events/TimePill.tsx';
import { isResultCalculating } from './LeaderboardChangeNotifiers.ts';
import css from './LeaderboardScreen.module.css';
import { LeaderboardScreenState, ROW, track } from './LeaderboardScreenState.ts';
import { type Leaf, Prize } from './Prize.tsx';
import { RankingCard } from './RankingCard.tsx';
import * as tournament from './tournament/index.ts';

interface Props {
  screen: LeaderboardScreenState;
}

const leaves: readonly Leaf[] = [
  [-461, -71, 92, -38],
  [-356, 163, 66, 30],
  [-562, 122, 54, -70],
  [454, -55, 86, 54],
  [359, 179, 64, -20],
  [563, 121, 52, 80],
];

/** How the player stands among the others, and in the end what they have won. */
export function LeaderboardScreen() {
  const screen = useOwned(() => new LeaderboardScreenState());
  const { animations } = screen;
  return (
    <main class={css.screen} style={theme.styleOf(ColorsData.data.GR.c)}>
      <img class={css.background} src={QVThemes.url('lb_bg_1.webp')} alt="" />
      <h1 class={`${look.heading} ${css.title}`} ref={animations.title}>
        Wisdom Tournament
      </h1>
      <div class={look.first} ref={screen.backButton}>
        <BackButton onTap={() => screen.goBack('back')} />
      </div>
      {/* Unseen, it tells coins where to fly. */}
      <div class={`${look.last} ${css.store}`} inert>
        <StoreIconBlock onTap={() => {}} />
      </div>
      <section class={css.stage}>
        <Prize icon="leaf" leaves={leaves} class={css.cup} />
        <InfoButton label="How to play" class={css.info} onTap={tournament.showHowToPlay} />
      </section>
      <Ranking screen={screen} />
      <Time screen={screen} />
      <div class={css.action} ref={screen.button}>
        <CustomButton name="continueButton" btnColor="green" class={css.button} onTap={() => screen.goOn()}>
          {screen.cta}
        </CustomButton>
      </div>
      <Confetti screen={screen} />
      <Coins screen={screen} />
    </main>
  );
}

/** All players of the room, best first. The player's own card stays at the edge when it is scrolled away. */
function Ranking({ screen }: Props) {
  const { users, rank } = screen.room.value;
  const row = useMemo(
    () => (index: number) => <Row screen={screen} user={users[index] as LeaderboardUser} rank={index + 1} />,
    [screen, users],
  );
  // Below the last one there is as much space as above the first.
  const length = (index: number) => Positioning.getDefaultHeightDim(index === users.length - 1 ? ROW + 20 : ROW);
  const me = users[rank - 1];
  return (
    <section class={css.ranking}>
      <LazyList scroll={screen.scroll} count={users.length} length={length} row={row} class={css.list} />
      {me && screen.sticky.value && (
        <div
          class={`${css.sticky} ${css[screen.sticky.value]}`}
          ref={QVGestureDetector.tap({ up: screen.openProfile })}
        >
          <RankingCard user={me} rank={rank} rewardRef={screen.stickyRewardKey.ref} />
        </div>
      )}
      <ScrollThumb scroll={screen.scroll} isAlwaysShown class={css.thumb} />
      {!tournament.wisdomTournamentEventObj.leaderboardData.userPutInLeaderBoard && (
        <>
          <img class={`${css.rays} ${present.rays}`} src={QVThemes.url('rays.png')} alt="" />
          <p class={css.hint}>
            Continue playing to collect
            <br />
            more wisdom leaves!
          </p>
        </>
      )}
      <Cover screen={screen} />
    </section>
  );
}

function Row({ screen, user, rank }: Props & { user: LeaderboardUser; rank: number }) {
  if (rank !== screen.room.peek().rank) {
    return (
      <div class={css.row} ref={QVGestureDetector.tap({ up: () => track('other_card_tap') })}>
        <RankingCard user={user} rank={rank} />
      </div>
    );
  }
  const { card, cardConfetti, isCelebrating } = screen.animations;
  return (
    <div
      class={`${css.row} ${css.mine}`}
      style={{ opacity: screen.sticky.value ? 0 : 1 }}
      ref={QVGestureDetector.tap({ up: screen.openProfile })}
    >
      <div ref={card}>
        <RankingCard user={user} rank={rank} rewardRef={screen.rewardKey.ref} />
      </div>
      {isCelebrating.value && <Vector name="card_confetti" player={cardConfetti} class={css.cardConfetti} />}
    </div>
  );
}

/** Over the ranks while the results are on their way. */
function Cover({ screen }: Props) {
  if (!isResultCalculating.value && !screen.animations.isUncovering) return null;
  return <ResultsLoader class={css.cover} ref={screen.animations.cover} />;
}

function Time({ screen }: Props) {
  if (screen.hasResults.value) return <TimePill class={css.time}>Results</TimePill>;
  if (isResultCalculating.value) return <TimePill class={css.time}>Calculating...</TimePill>;
  return (
    <TimePill hasClock class={css.time}>
      <EventTimer event={tournament.wisdomTournamentEventObj} finishCallback={() => screen.endTime()} />
    </TimePill>
  );
}

function Confetti({ screen }: Props) {
  const { confetti, isCelebrating } = screen.animations;
  return isCelebrating.value ? <ScreenConfetti players={confetti} class={css.confetti} /> : null;
}

/** Won coins on their way from the player's card. */
function Coins({ screen }: Props) {
  const { coin, flight, store, storeArrival, storeCoins } = screen.animations;
  if (!flight.value) return null;
  return (
    <>
      <div class={css.storeCopy} ref={store}>
        <StoreScreenIcon coins={storeCoins} arrival={storeArrival} />
      </div>
      <FlyingCoins {...flight.value} coin={coin} />
    </>
  );
}
