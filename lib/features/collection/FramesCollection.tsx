import { useOwned } from '../../../platform/Owner.ts';
import { TintedImage } from '../../../platform/painting/effects.tsx';
import * as GameController from '../../game/GameController/index.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import { FooterArea } from '../../widgets/FooterArea.tsx';
import * as QVGestureDetector from '../../widgets/QVGestureDetector.ts';
import { AlbumPage } from './AlbumPage.tsx';
import type { CollectionScreenState } from './CollectionScreenState.ts';
import css from './FramesCollection.module.css';
import * as FramesLogic from './FramesLogic/index.ts';
import { FramesScrollController } from './framesProgress/FramesScrollController.ts';
import { FramesScrollList } from './framesProgress/FramesScrollList.tsx';
import type { Season } from './Season.ts';
import colors from './season.module.css';

/** How far the player has come in this season, and the best frame of each one. */
export function FramesCollection({ screen }: { screen: CollectionScreenState }) {
  screen.changes.value;
  const { currentSeasonFrameTokensCollected: tokens } = FramesLogic.state;
  return (
    <>
      <AlbumPage line="Unlock stunning frames and showcase your skill!">
        <Progress tokens={tokens} key={`${FramesLogic.seasonShownId()} ${tokens}`} />
        <div class={css.seasons}>
          {FramesLogic.getSeasonsVisibleForUser().map((season) => (
            <SeasonCard season={season} key={season.number} />
          ))}
        </div>
      </AlbumPage>
      <FooterArea
        ctaText={GameController.isContentOver() ? '' : `Back to level ${GameController.getCurrentPuzzleLevel()}`}
        ctaTapFunction={() => screen.goOn()}
        isActiveCTA={false}
        textAboveCTAWidget="Play River Race to unlock more frames!"
      />
    </>
  );
}

function Progress({ tokens }: { tokens: number }) {
  const controller = useOwned(() => new FramesScrollController({ tokens }));
  return <FramesScrollList controller={controller} class={css.progress} />;
}

function SeasonCard({ season }: { season: Season }) {
  const id = season.getSeasonId();
  const state = FramesLogic.getStateOfSeason(season);
  const touch = () => TrackUtil.sendDialogTracking('frames', 'season_tap', id, FramesLogic.seasonShownId());
  return (
    <section
      class={`${css.season} ${colors[season.getShortName()]} ${state === 'current' ? css.current : ''}`}
      data-key={`season_${id}`}
      ref={QVGestureDetector.press(touch)}
    >
      <h2>{season.getFullName()}</h2>
      {state === 'coming' ? <Coming season={season} /> : <BestFrame seasonId={id} />}
    </section>
  );
}

function BestFrame({ seasonId }: { seasonId: string }) {
  const picture = FramesLogic.getBestFrameCollectedImageNameForSeasonId(seasonId);
  if (!picture) return <p class={css.none}>No Frame</p>;
  return (
    <>
      <img class={css.rays} src={QVThemes.url('rays.png')} alt="" />
      <div class={css.light} />
      <img class={css.frame} src={FramesLogic.getFrameImageProvider(picture)} alt="" />
      <p>{FramesLogic.getBestFrameCollectedNameForSeasonId(seasonId)}</p>
    </>
  );
}

/** Its plain frame is only printed on the card. */
function Coming({ season }: { season: Season }) {
  const ring = QVThemes.url(`frames/default_${season.getShortName()}.png`);
  return (
    <div class={css.frame}>
      <TintedImage url={ring} fill="var(--deep)" class={css.ring} />
      <img class={css.lock} src={QVThemes.url('icon_lock.png')} alt="Not yet" />
    </div>
  );
}
