import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';
import * as FacebookController from '../../core/identity/FacebookController.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { AnimatedButton } from '../../widgets/AnimatedButton.tsx';
import look from '../../widgets/look.module.css';
import type { Popup } from '../../widgets/popups/BasePopup.ts';
import { PopupHeader } from '../../widgets/popups/PopupComponents.tsx';
import { PopupFrame } from '../../widgets/popups/PopupFrame.tsx';
import * as QVGestureDetector from '../../widgets/QVGestureDetector.ts';
import * as VexoFeatures from '../quests/VexoFeatures.ts';
import { LoginButton } from './LoginButton.tsx';
import css from './SettingsPopup.module.css';
import {
  login,
  openHelpBot,
  openHelpCenter,
  openMoreGames,
  openRateUs,
  toggleMusic,
  toggleSounds,
} from './SettingsPopupState.ts';
import { ToggleSwitch } from './ToggleSwitch.tsx';

export function SettingsPopup({ popup }: { popup: Popup }) {
  const [showsMoreGames] = useState(VexoFeatures.canShowAdwallIcon);
  /** While the popup comes or goes, a touch leads nowhere. */
  const ifStill = (open: (popup: Popup) => void) => () => {
    if (popup.isStill()) open(popup);
  };
  return (
    <PopupFrame popup={popup} height={1650}>
      <PopupHeader>Settings</PopupHeader>
      <div class={`${css.content} ${showsMoreGames ? css.dense : ''}`}>
        <div class={css.group}>
          <Row icon="music.png" label="Music">
            <ToggleSwitch name="music" label="Music" value={GameController.shouldPlayMusic.value} onTap={toggleMusic} />
          </Row>
          <Row icon="sound.png" label="Sounds">
            <ToggleSwitch
              name="sounds"
              label="Sounds"
              value={GameController.shouldPlaySounds.value}
              onTap={toggleSounds}
            />
          </Row>
        </div>
        <div class={css.group}>
          <Row icon="share.png" label="Help Center" onTap={ifStill(openHelpCenter)} />
          <Row icon="rate_us.png" label="Rate Us" onTap={ifStill(openRateUs)} />
        </div>
        {showsMoreGames && (
          <div class={css.group}>
            <Row icon="ad_wall_icon_2.png" label="More Games" onTap={ifStill(openMoreGames)} />
          </div>
        )}
        <div class={css.end}>
          {FacebookController.isLoginOffered() && <LoginButton onTap={login} />}
          <AnimatedButton name="contactUs" class={css.contact} onTap={ifStill(openHelpBot)}>
            <u>Contact Us</u>
            {GameController.puzzleData.shouldShowHCJewelNotif && <b class={`${look.redBadge} ${css.new}`}>New</b>}
          </AnimatedButton>
        </div>
      </div>
    </PopupFrame>
  );
}

interface RowProps {
  icon: QVThemes.PictureName;
  label: string;
  onTap?: () => void;
  children?: ComponentChildren;
}

function Row({ icon, label, onTap, children }: RowProps) {
  return (
    <div class={css.row} data-key={label} ref={onTap && QVGestureDetector.soundingPress(onTap)}>
      <img class={css.icon} src={QVThemes.url(icon)} alt="" />
      {label}
      {children}
    </div>
  );
}
