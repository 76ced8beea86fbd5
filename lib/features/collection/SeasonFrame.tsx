import * as RiverRace from '../riverRace/RiverRace.ts';
import * as FramesLogic from './FramesLogic/index.ts';

/** Around the player's picture: the best frame from the last season with them. Its class gives it its place. */
export function SeasonFrame({ class: name }: { class: string }) {
  const picture = FramesLogic.getBestFrameCollectedImageNameForSeasonId(RiverRace.getLastSeasonIdPlayed());
  return <WornFrame picture={picture} class={name} />;
}

/** Around any player's picture, where races are for frames. Its class gives it its place. */
export function WornFrame({ picture, class: name }: { picture: string | undefined; class: string }) {
  if (!picture || !RiverRace.isValidRiverRaceV2Exp()) return null;
  return <img class={name} src={FramesLogic.getFrameImageProvider(picture)} alt="" />;
}
