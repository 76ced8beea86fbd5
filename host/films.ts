import type { ArgsOf, Said } from '../platform/contractTypes.ts';
import type { Host, Outcomes } from './index.ts';
import { identity } from './savedGame.ts';

type Outcome = Outcomes['advert'];

/** Films about the maker's other games. The game has them, and plays them when the app wants one. */
export function films(host: Host) {
  let areThere = false;
  let end: (outcome: Outcome) => void = () => {};
  const tell = (news: Said<'QVXpromoAds'>) => host.send({ route: 'QVXpromoAds', ...news });

  const heard: Record<ArgsOf<'QVXpromoAds'>['method'], (args: { creativesAvailable?: boolean }) => void> = {
    initComplete({ creativesAvailable = false }) {
      areThere = creativesAvailable;
    },
    grantVideoReward: () => end('watched'),
    closeRewardedVideo: () => end('closed'),
  };
  host.answer('QVXpromoAds', ({ method, args }) => heard[method](JSON.parse(decodeURIComponent(args))));
  host.answer('initializeCustomView', () => undefined);
  // Where it has none to show, the game says nothing else.
  host.answer('showNativeToast', ({ msg }) => {
    if (msg === 'No videos available') end('refused');
    else host.face?.toast(`${msg}`);
  });

  return {
    areThere: () => areThere,
    begin() {
      const { g: hostGameId, c: client } = identity();
      tell({ action: 'init', platform: Number(client), hostGameId });
    },
    show(onOutcome: (outcome: Outcome) => void): void {
      const play = () =>
        new Promise<Outcome>((resolve) => {
          end = resolve;
          tell({ action: 'showPlacement', phylumString: 'w2e' });
        });
      host.cover('advert', play, onOutcome);
    },
  };
}
