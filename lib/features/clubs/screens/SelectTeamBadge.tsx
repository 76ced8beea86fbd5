import { useState } from 'preact/hooks';
import { RemoteImage } from '../../../../platform/images.tsx';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import * as form from '../CreateTeam.ts';
import * as TeamApp from '../TeamApp.ts';
import * as TeamConfig from '../TeamConfig.ts';
import look from './look.module.css';
import { Badge } from './pieces.tsx';
import css from './SelectTeamBadge.module.css';
import { TeamButton, TeamPage } from './TeamPage.tsx';

/** The emblems to choose from. */
export function SelectTeamBadge() {
  const [badges] = useState(form.getBadges);
  const chosen = form.getBadge();
  return (
    <TeamPage title="Emblems" right={<CloseButton />}>
      <div class={css.view} data-scrolls>
        <div class={css.chosen}>
          <RemoteImage class={css.rays} url={TeamConfig.getRaysImage()} />
          <Badge key={chosen} id={chosen} class={css.large} />
        </div>
        <div class={look.sheet}>
          <div class={css.panel}>
            <h2 class={css.ribbon}>Select Club Emblem</h2>
            <ul class={css.badges}>
              {badges.map((id) => (
                <li key={id}>
                  <button
                    type="button"
                    class={css.badge}
                    data-key={`badge_${id}`}
                    aria-label={`Emblem ${id}`}
                    aria-pressed={id === chosen}
                    ref={QVGestureDetector.soundingPress(() => form.chooseBadge(id))}
                  >
                    <Badge id={id} class={css.picture} />
                    {id === chosen && (
                      <span class={css.tick}>
                        <img src={QVThemes.url('icon_tick.png')} alt="" />
                      </span>
                    )}
                  </button>
                </li>
              ))}
            </ul>
          </div>
        </div>
      </div>
    </TeamPage>
  );
}

function CloseButton() {
  return (
    <TeamButton
      name="closeButton"
      label="Close"
      icon={TeamConfig.getCloseIcon()}
      class={css.close}
      onTap={() => TeamApp.pop('/SelectTeamBadge')}
    />
  );
}
