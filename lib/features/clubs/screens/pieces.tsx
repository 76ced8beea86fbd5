import { LoadingRing, RemoteImage } from '../../../../platform/images.tsx';
import { TintedImage } from '../../../../platform/painting/effects.tsx';
import { addressOf } from '../../../../platform/remoteImage.ts';
import * as TeamConfig from '../TeamConfig.ts';
import * as TeamController from '../TeamController/index.ts';
import css from './pieces.module.css';

/* What several of the clubs' pages show. */

interface IconProps {
  url: string;
  /** A colour or gradient in place of the picture's own. */
  fill?: string;
  class?: string;
}

/** A small picture that recurs. As a list has hundreds, each is but one element. */
export function Icon({ url, fill, class: name = '' }: IconProps) {
  const address = addressOf(url).value;
  if (address && fill) return <TintedImage url={address} fill={fill} class={name} />;
  return (
    <i class={`${css.icon} ${name}`} style={address && { backgroundImage: `url("${address}")` }}>
      {!address && <LoadingRing />}
    </i>
  );
}

interface StatProps {
  /** The address of the picture that says what is counted. */
  icon: string;
  value: number;
  class?: string;
}

/** A number in a trough, with a white disc at its left end. */
export function Stat({ icon, value, class: name = '' }: StatProps) {
  return (
    <span class={`${css.stat} ${name}`} style={{ '--digits': `${value}`.length }}>
      <span class={css.disc}>
        <Icon url={icon} />
      </span>
      {value}
    </span>
  );
}

interface FaceProps {
  player?: { picId: string; network: number };
  isOnline?: boolean;
  class?: string;
}

/** A player's picture. Whoever isn't in the club any more has the one that the app has for them. */
export function Face({ player, isOnline = false, class: name = '' }: FaceProps) {
  TeamController.changes.value;
  const { defaultPic, defaultPicNetwork } = TeamConfig.config.value;
  const { picId, network } = player ?? { picId: defaultPic, network: defaultPicNetwork };
  return (
    <span class={`${css.face} ${name}`}>
      <Icon class={css.portrait} url={TeamController.getPicForPlayer(picId, network)} />
      {isOnline && <i class={css.online} />}
    </span>
  );
}

/** Marks a club's leader. */
export function Crown() {
  return <Icon url={TeamConfig.getLeaderIcon()} fill="linear-gradient(#ffd84f, #f5a000)" class={css.crown} />;
}

/** A club's emblem. */
export function Badge({ id, class: name }: { id: string; class?: string }) {
  return <RemoteImage class={name} url={TeamConfig.getBadgeForTeam(id)} />;
}
