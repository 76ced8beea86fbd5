import { CustomButton } from '../../../widgets/CustomButton.tsx';
import type { Popup } from '../../../widgets/popups/BasePopup.ts';
import { Icon } from '../screens/pieces.tsx';
import * as TeamConfig from '../TeamConfig.ts';
import { ClubPopup } from './ClubPopup.tsx';
import css from './HowToPlayClanPopup.module.css';

export function HowToPlayClanPopup({ popup, isFtue }: { popup: Popup; isFtue: boolean }) {
  return (
    <ClubPopup
      popup={popup}
      title="Clubs"
      height={isFtue ? 1666 : 1520}
      width={1300}
      closeButton={!isFtue && { x: 15, y: 15 }}
    >
      <div class={css.page}>
        <p class={css.invitation}>Join a Club to connect with Players</p>
        <ul class={css.rules}>
          {rules().map(({ text, ...icon }) => (
            <li key={text} class={css.rule}>
              <span class={css.disc}>
                <Icon {...icon} class={css.icon} />
              </span>
              {text}
            </li>
          ))}
        </ul>
        {isFtue && (
          <CustomButton name="gotItButton" class={css.button} onTap={() => popup.close('player')}>
            Got It
          </CustomButton>
        )}
      </div>
    </ClubPopup>
  );
}

const rules = () => [
  { url: TeamConfig.getGenericBadgeIcon(), text: 'Search for a Club, or Create\nyour own!' },
  {
    url: TeamConfig.getMessageIcon(),
    fill: 'linear-gradient(#5fc5f5, #2679e7)',
    text: 'Chat with Club Members! Be\ncareful while sharing any info!',
  },
  {
    url: TeamConfig.getHintIcon(),
    fill: 'linear-gradient(#ffd544, #f59d15)',
    text: 'Request for Help, & get a Hint\nwhen others lend a hand!',
  },
  { url: TeamConfig.getHelpIcon(), text: 'Help Club Members & earn\nHelp points!' },
];
