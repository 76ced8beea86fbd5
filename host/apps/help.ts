import { every } from '../../platform/clock.ts';
import { remembered } from '../memory.ts';
import { identity, savedPlayer } from '../savedGame.ts';
import type { Application } from './index.ts';

const account = remembered('account', '');

export const help: Application = {
  routes: ['helpCenter'],
  open: (host) => host.send({ route: 'helpCenter', ...identity() }),
  begin(host) {
    // Whoever logs in to an account that was to be deleted wants to keep it: the game asks the servers for that.
    every(10_000, () => {
      const { qvId, syncId: refId } = savedPlayer();
      const before = account.get();
      if (qvId === before) return;
      account.set(qvId);
      if (!before) return;
      host.send({ route: 'data_privacy', action: 'checkAndSendCancelDeletionRequestOnLogin', refId, gid: '27' });
    });
  },
  door: {
    name: 'Help',
    picture: 'apps/help.png',
    width: 150,
    background: 'linear-gradient(#ffe9a8, #ffb347)',
    isAtTitleOnly: true,
  },
};
