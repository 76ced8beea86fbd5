import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { Path } from '../../../../platform/motion/Path.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as theme from '../../../widgets/theme.ts';
import { SetCompletionScreen } from '../../collection/SetCompletionScreen.tsx';
import * as StampCollectionController from '../../collection/StampCollectionController/index.ts';
import { Ftue } from '../../tutorials/Ftue.tsx';
import { CountryCompleteScreen } from '../ends/CountryCompleteScreen.tsx';
import { AlreadyPlayedOutro } from './AlreadyPlayedOutro.tsx';
import { EventButtons, Leaves } from './EventButtons.tsx';
import { Gift } from './Gift.tsx';
import { LevelProgress, RewardInfo } from './LevelProgress.tsx';
import css from './OutroScreen.module.css';
import type { Parameters } from './OutroScreen.ts';
import { OutroScreenState } from './OutroScreenState.ts';
import { Background, Column, CountryName, NextButton, Praise, Tree } from './Scene.tsx';
import { VideoOfferButton, VideoReward } from './VideoOfferViews.tsx';

/** After a solved puzzle: what it has brought, and the way to the next. */
export function OutroScreen(parameters: Parameters) {
  return parameters.isAlreadyPlayedPuzzle ? <AlreadyPlayedOutro /> : <Outro {...parameters} />;
}

function Outro(parameters: Parameters) {
  const screen = useOwned(() => new OutroScreenState(parameters));
  const { puzzle, entry, presence, offer, buttons } = screen;
  const [bottom, top] = puzzle.bannerColors;
  return (
    <div class={css.screen} style={theme.styleOf([top, bottom])}>
      <Background isSharp={screen.isBackgroundNew.value} />
      <div class={css.scene} inert={screen.isLeaving.value || offer.isTaken.value}>
        <Column>
          <Praise
            colors={puzzle.bannerColors}
            isWide={puzzle.isLastOfCountry}
            scale={() => presence() * entry.banner.value}
          >
            {puzzle.praise}
          </Praise>
          <CountryName scale={() => presence() * entry.countryName.value}>
            {puzzle.isLastOfCountry ? puzzle.countryName : undefined}
          </CountryName>
          <Tree
            player={screen.tree}
            animation={screen.isEntering ? 'Tree_Animation_Idle' : 'Tree_Animation_Idle_End'}
            wisdom={() => mix(puzzle.wisdomBefore, GameController.puzzleData.wisdomScore, entry.wisdom.value)}
            wisdomRef={screen.wisdomWidgetKey.ref}
            scale={() => presence() * entry.tree.value}
          />
        </Column>
        {screen.isEntering && <Blob screen={screen} />}
        <LevelProgress screen={screen} />
        {entry.gift && <Gift screen={screen} gift={entry.gift} />}
        <EventButtons screen={screen} />
        <NextButton
          isLow={offer.isOpen.value}
          isPulsing={buttons.isPulsing.value}
          scale={() => presence() * buttons.nextScale() * offer.flight.bump.value}
          onTap={() => screen.goOn()}
        >
          {puzzle.callToAction}
        </NextButton>
        <VideoOfferButton screen={screen} />
        {parameters.shouldShowW2eOutro && <VideoReward screen={screen} />}
        <Leaves entry={entry} />
        <RewardInfo screen={screen} />
        <Ftue />
      </div>
      <Interlude screen={screen} />
    </div>
  );
}

/** The puzzle's wisdom rises from where its letters were into the number under the tree. */
function Blob({ screen }: { screen: OutroScreenState }) {
  const [motion] = useState(() => {
    const { scale, way, opacity } = screen.entry.blob;
    const { x, y } = screen.parameters.puzzleGridCenter;
    // The letters have sunk on their way out.
    const start = { x, y: 1.3 * y };
    let path: Path | undefined;
    const find = () => {
      const end = { x, y: Util.getMidPositions(screen.wisdomWidgetKey).y };
      return new Path([start, { x: x + Positioning.getValueInPixel(350), y: (start.y + end.y) / 2 }, end]);
    };
    return moves({
      transform() {
        // The tree stands by the time that the blob leaves.
        if (way.value > 0) path ??= find();
        const at = path?.at(way.value) ?? start;
        return `translate(${at.x}px, ${at.y}px) scale(${scale.value})`;
      },
      opacity: () => opacity.value,
    });
  });
  return <img class={css.blob} src={QVThemes.url('outro_blob.png')} alt="" ref={motion} />;
}

function Interlude({ screen }: { screen: OutroScreenState }) {
  const { puzzle, parameters, interlude } = screen;
  const code = parameters.stampCollectedCountryCode;
  if (interlude.value === 'country') {
    return (
      <CountryCompleteScreen
        countryBgUpdateCallback={() => {
          screen.isBackgroundNew.value = true;
        }}
      />
    );
  }
  if (interlude.value !== 'set') return null;
  return (
    <SetCompletionScreen
      countryCode={code}
      shouldForceRedirectionToCollections={StampCollectionController.isFirstSetCompleteRedirection(code)}
      bannerGradientColors={puzzle.bannerColors}
      callbackOnContinue={() => screen.travelOn()}
      callbackOnRedirection={() => screen.showCollection()}
    />
  );
}
