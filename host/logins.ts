import { ask } from '../platform/ask.ts';
import type { Said } from '../platform/contractTypes.ts';
import type { Host } from './index.ts';
import { remembered } from './memory.ts';

/** The network's only member. The servers give out the access tokens. */
const ACCOUNT = { id: '1000200030004000', name: 'Robin Fields', gender: '', email: 'robin@example.com' };

/** The social network's login. It lasts, with a new token for each start of the game. */
export function logins(host: Host): void {
  const isLoggedIn = remembered('isLoggedIn', false);
  const tell = (news: Said<'facebook'>) => host.send({ route: 'facebook', ...news });

  host.answer('facebook', {
    isLoggedIn: isLoggedIn.get,
    login: () =>
      host.ask('login', { name: ACCOUNT.name, email: ACCOUNT.email }, (outcome) => {
        if (outcome === 'done') isLoggedIn.set(true);
        tell({ type: 'login', ...(outcome === 'done' ? { success: 0, ...ACCOUNT } : { success: 1 }) });
      }),
    async refreshToken() {
      if (!isLoggedIn.get()) return;
      const accessToken = await (await ask('social/token', { method: 'POST' }))?.text();
      if (accessToken) tell({ type: 'refreshToken', accessToken, permissions: 'public_profile,email' });
    },
  });
}
