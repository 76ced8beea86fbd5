import * as frame from '../../../../platform/frame.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import { adwallPictures } from '../../../../vexo/config/VexoAssetManager.ts';
import * as AdwallActionHandler from '../../../../vexo/promotion/AdwallActionHandler.ts';
import * as AdwallViewManager from '../../../../vexo/promotion/AdwallViewManager.ts';
import { makerLogoUrl } from '../../../../vexo/promotion/adwallGames.ts';
import { stringInstance } from '../../../../vexo/VexoStrings.ts';
import * as VexoUtils from '../../../../vexo/VexoUtils/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import { Picture } from '../common/Picture.tsx';
import { AdwallGameCarousel } from './AdwallGameCarousel.tsx';
import css from './AdwallIndexViewScaffold.module.css';
import { AdwallRecommended } from './AdwallRecommended.tsx';

const close = () => VexoUtils.closeActivity('Adwall');

function goHome(): void {
  AdwallActionHandler.track('Adwall', '', 'close', 'home');
  close();
}

class WallState extends Owner {
  readonly info = AdwallViewManager.gamesInfo;
  readonly source = AdwallViewManager.source;
  // The device's own way back doesn't count as a tap on the wall's.
  readonly endBack = this.own(navigation.onBack(close));
}

/** The maker's other games, as in a shop window. */
export function AdwallIndexViewScaffold() {
  const { info, source } = useOwned(() => new WallState());
  return (
    <main class={css.screen} style={{ ...UiKit.styles(), ...getMeasures() }}>
      <img class={css.background} src={QVThemes.url('adwall/background.webp')} alt="" />
      <AdwallBackToGame name={info.gameName} icon={info.gameIcon} />
      <AdwallRecommended games={info.games} source={source} />
      <AdwallGameCarousel games={info.games} source={source} />
    </main>
  );
}

/** On a screen that is less long, the wide pictures take a share of its height. */
function getMeasures(): Record<string, string> {
  const { width, height } = frame.size.value;
  const { top, bottom } = frame.insets.value;
  const share = height / width >= 1.78 ? (810 / 1440) * width : (810 / 2560) * height - top - bottom;
  return { '--carousel': `${share}px`, '--padding-bottom': `${bottom}px` };
}

/** A tap anywhere on it leads back. */
function AdwallBackToGame({ name, icon }: { name: string; icon: string }) {
  return (
    <header class={css.bar} ref={QVGestureDetector.soundingPress(goHome)}>
      <Picture class={css.maker} pictures={adwallPictures} url={makerLogoUrl()} />
      <div class={css.middle}>
        <h1 class={css.name}>{name}</h1>
        <AnimatedButton name="backToGame" class={css.back} zoomEffectScale={1.1} onTap={goHome}>
          {stringInstance.backToGame}
        </AnimatedButton>
      </div>
      <Picture class={css.game} pictures={adwallPictures} url={icon} />
    </header>
  );
}
