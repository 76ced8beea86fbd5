import type { ComponentChildren } from 'preact';
import { RemoteImage } from '../../../../platform/images.tsx';
import { useOwned } from '../../../../platform/Owner.ts';
import { tap } from '../../../../platform/touch.ts';
import * as Log from '../../../core/Log.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { BounceAnimation } from './BounceAnimation.tsx';
import * as LLPConfig from './LLPConfig.ts';
import css from './LLPHome.module.css';
import { BOUNCE, LLPHomeState, markerTop } from './LLPHomeState.ts';

/** The way through a hundred levels, and where the player is on it. */
export function LLPHome() {
  const { scroll, isBlurred, profileIconKey } = useOwned(() => new LLPHomeState());
  const { x } = LLPConfig.placeOf(LLPConfig.CURRENT_LEVEL);
  return (
    <div class={css.screen}>
      <Picture class={css.background} name="Genric-BG.jpg" />
      <Picture class={`${css.background} ${isBlurred.value ? '' : css.sharp}`} name="Genric-BG-blur.jpg" />
      <div class={css.view} ref={scroll.ref}>
        <div class={css.map} style={{ height: `calc(${LLPConfig.LENGTH} * var(--w))` }}>
          {LLPConfig.loops.map((bottom) => (
            <Loop key={bottom} bottom={bottom} />
          ))}
          <Picture class={css.end} name="lp_eoc_d2.png" />
          {LLPConfig.levels.map((level) => (
            <Level key={level} level={level} />
          ))}
          <BounceAnimation
            duration={700}
            offset={BOUNCE}
            left={Positioning.getDefaultWidthDim(720 + x - 150)}
            top={markerTop()}
            iconKey={profileIconKey}
          >
            <Picture class={css.marker} name="profile-icon_d2.png" />
          </BounceAnimation>
        </div>
      </div>
      <TopBar />
      <SideIcon class={css.left} icon="w2e_icon.png">
        <span class={css.free}>
          FREE <Picture class={css.star} name="xp-yellow-star_d2.png" />
        </span>
      </SideIcon>
      <SideIcon class={css.right} icon="callender_d2.png">
        <Today />
      </SideIcon>
      <nav class={css.tabs}>
        {LLPConfig.tabs.map(({ icon, label }) => (
          <span key={label}>
            <Picture class={css.icon} name={icon} />
            {label}
          </span>
        ))}
      </nav>
    </div>
  );
}

/** The path goes up by a half turn to the right and one to the left. */
function Loop({ bottom }: { bottom: number }) {
  return (
    <svg class={css.loop} style={{ '--y': bottom }} viewBox="0 0 1000 1800" aria-hidden="true">
      <path d="M500 1800A490 450 0 0 0 500 900A490 450 0 0 1 500 0" />
    </svg>
  );
}

function Level({ level }: { level: number }) {
  const { x, y } = LLPConfig.placeOf(level);
  const isDone = level < LLPConfig.CURRENT_LEVEL;
  const isCurrent = level === LLPConfig.CURRENT_LEVEL;
  const picture = isDone ? 'node-complete_d2.png' : isCurrent ? 'node-corrent_d2.png' : 'lock_level_img.png';
  return (
    <div
      class={`${css.level} ${isCurrent ? css.current : ''}`}
      style={{ '--x': x, '--y': y }}
      ref={tap({ up: () => Log.d(`Action button clicked ${level - 1}`) })}
    >
      <Picture class={css.node} name={picture} />
      {isDone ? <Picture class={css.tick} name="tick_01.png" /> : <b>{level}</b>}
    </div>
  );
}

function TopBar() {
  return (
    <header class={css.bar}>
      <Picture class={css.icon} name="back-buton_d2.png" />
      <span class={css.counter}>
        <Picture class={css.coin} name="xp-yellow-star_d2.png" />
        {LLPConfig.STARS}
      </span>
      <span class={css.counter}>
        <Picture class={css.coin} name="coin_d2.png" />
        {LLPConfig.COINS}
        <Picture class={css.plus} name="plus.png" />
      </span>
      <Picture class={css.icon} name="hamburger_d2.png" />
    </header>
  );
}

function SideIcon({ class: name, icon, children }: { class: string; icon: string; children: ComponentChildren }) {
  return (
    <div class={`${css.side} ${name}`}>
      <Picture class={css.holder} name="icon-holder_d2.png" />
      <Picture class={css.drawing} name={icon} />
      {children}
    </div>
  );
}

function Today() {
  const today = Util.getCurrentTime();
  return (
    <span class={css.today}>
      <small>{Util.getShortMonth(today)}</small>
      {String(today.getDate()).padStart(2, '0')}
    </span>
  );
}

function Picture({ name, class: place }: { name: string; class: string }) {
  return <RemoteImage class={place} url={LLPConfig.getImage(name)} fallback={QVThemes.url('Star.png')} />;
}
