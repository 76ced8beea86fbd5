import type { Said } from '../platform/contractTypes.ts';
import type { Host } from './index.ts';
import { getOwn, logIn } from './members.ts';
import { remembered } from './memory.ts';

/** The social network's login. It lasts, with a new token for each start of the game. */
export function logins(host: Host): void {
  const isLoggedIn = remembered('isLoggedIn', false);
  const tell = (news: Said<'facebook'>) => host.send({ route: 'facebook', ...news });

  async function take(outcome: 'done' | 'canceled'): Promise<void> {
    const { code, name } = await getOwn();
    const member = outcome === 'done' ? await logIn(code, name) : undefined;
    if (member) await isLoggedIn.set(true);
    else if (outcome === 'done') host.face?.toast('Please try again when you’re online.');
    tell({ type: 'login', ...(member ? { success: 0, id: member.id, name, gender: '', email: '' } : { success: 1 }) });
  }

  host.answer('facebook', {
    isLoggedIn: isLoggedIn.get,
    login: async () => host.ask('login', await getOwn(), take),
    async refreshToken() {
      if (!isLoggedIn.get()) return;
      const { code, name } = await getOwn();
      const accessToken = (await logIn(code, name))?.accessToken;
      if (accessToken) tell({ type: 'refreshToken', accessToken, permissions: 'public_profile,email' });
    },
  });
}
