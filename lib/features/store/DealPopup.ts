import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as DealsLogic from './DealsLogic/index.ts';

let popup: BasePopup.Popup | undefined;

/** Offers the running deal. A popup that opens by itself is counted, since there is a daily limit. */
export function show({ isCounted = true } = {}): void {
  const pack = DealsLogic.getPack();
  const type = DealsLogic.activeDealType.peek();
  if (!pack || !type) return;
  const track = (action: string) =>
    TrackUtil.sendDialogTracking(pack.id, action, '', TrackUtil.getCurrentScreenTracking());
  popup = BasePopup.show({
    name: type === 'ld' ? 'LIGHTNING_DEAL_POPUP' : 'REACTIVATION_DEAL_POPUP',
    view: 'DealPopup',
    props: { type, pack, track },
    popupCloseCallback(closer) {
      if (closer !== 'game') track(BasePopup.closings[closer]);
    },
  });
  if (isCounted) DealsLogic.countPopup();
  track('view');
}

/** Does nothing when it isn't open. */
export function close(): void {
  popup?.close();
}
