import { expect, test } from 'vitest';
import { find, frames, tap } from '../../../platform/testing/views.tsx';
import { showInGame } from '../../testing/showInGame.tsx';
import * as RiverRace from '../riverRace/RiverRace.ts';
import { SeasonBestFrameOverlay } from './frameOverlays.tsx';

test("the season's best frame goes once it is closed, and tells whoever has waited for it", async () => {
  const told: string[] = [];
  const { time } = await showInGame(
    <SeasonBestFrameOverlay
      dontPlayFrameFly
      onLeave={() => told.push('left')}
      remove={() => told.push('removed')}
      closeCallback={() => told.push('closed')}
    />,
  );
  await RiverRace.load();
  await frames();
  await time.advance(1500);
  await tap(find('closeFrame'));
  await tap(find('closeFrame'));
  await time.advance(200);
  expect(told).toEqual(['left', 'removed', 'closed']);
});
