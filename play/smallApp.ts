import type { Message, Purchase } from '../platform/contract.ts';
import type { Actions, App, Method } from '../platform/contractTypes.ts';

declare global {
  /** What the app has shown the player, in turn. */
  var shown: string[];
  /** Of which the store hasn't heard yet that the player has got what was bought. */
  var orders: Purchase[];
  /** Sends a message; the game's own channel has no name. */
  var say: (message: unknown, channel?: string) => void;
}

/**
 * The least that an app around the game has to do, on Android and on iPhones: it starts, sells, asks what the system wants
 * players to be asked, and goes back. All else it leaves out. It runs in the page, before the game does.
 */
export function smallApp(): void {
  const QUESTION = 'May the game notify you?';
  let last = 0;
  const tell = (message: Message) => say(message);
  const close = ({ purchaseId }: { purchaseId: string }) => {
    orders = orders.filter((order) => order.purchaseId !== purchaseId);
  };
  const store: Actions<'purchases'> = {
    isAvailable: () => true,
    products: ({ ids }) => ids.map((id) => ({ id, price: '1,99 €', rawPrice: 1.99, currencySymbol: '€' })),
    buy({ productId }) {
      shown.push(productId);
      orders.push({ purchaseId: `${Date.now()}`, productId, status: 'purchased', isToBeCompleted: true });
      say(orders, 'purchases');
    },
    owned: () => orders,
    consume: close,
    complete: close,
  };
  const app: App = {
    dartChannelInitialized() {
      tell({ route: 'qvUtil', action: 'onStart' });
      tell({ route: 'qvUtil', action: 'onResume' });
    },
    'SystemNavigator.pop': () => shown.push('the home screen'),
    launchUrl: ({ url }) => shown.push(url),
    purchases: store,
    qvutil: { versionCode: () => '100', getOsVersion: () => '14' },
    QVNotifPermAndroid({ a }) {
      if (a !== 'requestNotifPermissionPopup') return 'false';
      shown.push(QUESTION);
      tell({ route: 'notifPermission', action: 'callBackOnRequestPermissionResult', permStatus: '1' });
      return 'true';
    },
    gameSpecific: {
      requestNotifPermission() {
        shown.push(QUESTION);
        tell({ route: 'native', action: 'notifPermissionResponse', status: true });
      },
    },
  };

  const post = (text: object) => appBridge?.onmessage?.({ data: JSON.stringify(text) });
  globalThis.shown = [];
  globalThis.orders = [];
  globalThis.say = (message, channel) => post({ message: ++last, channel, text: JSON.stringify(message) });
  globalThis.appBridge = {
    onmessage: null,
    postMessage(text) {
      const { call, method, args } = JSON.parse(text);
      const answers = app[method as Method] as Record<string, unknown> | undefined;
      const answer = typeof answers === 'function' ? answers : answers?.[args.a];
      if (call) post({ call, ...(typeof answer === 'function' ? { answer: answer(args) } : { unknown: true }) });
    },
  };
}
