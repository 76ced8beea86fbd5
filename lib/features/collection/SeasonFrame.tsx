import * as RiverRace from '../riverRace/RiverRace.ts';
import * as FramesLogic from './FramesLogic/index.ts';

/** Around the player's picture: the best frame from the last season with them. Its class gives it its place. */
export function SeasonFrame({ class: name }: { class: string }) {
  const season = RiverRace.getLastSeasonIdPlayed();
  if (!RiverRace.isValidRiverRaceV2Exp() || FramesLogic.isNoFrameCollectedForSeasonId(season)) return null;
  const frame = FramesLogic.getBestFrameCollectedImageNameForSeasonId(season);
  return <img class={name} src={FramesLogic.getFrameImageProvider(frame)} alt="" />;
}
