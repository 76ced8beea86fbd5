import { RemoteImage } from '../../../../platform/images.tsx';
import type { ViewKey } from '../../../../platform/ViewKey.ts';
import type { Team } from '../../../../wire/records/Team.ts';
import * as Util from '../../../core/Util/index.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import * as ScreenLoader from '../../../widgets/ScreenLoader.ts';
import * as AlertPopUp from '../popups/AlertPopUp.ts';
import * as TeamApp from '../TeamApp.ts';
import * as TeamConfig from '../TeamConfig.ts';
import * as TeamController from '../TeamController/index.ts';
import * as TeamInfo from '../TeamInfo.ts';
import css from './Details.module.css';
import look from './look.module.css';
import { Badge, Stat } from './pieces.tsx';
import { TeamButton } from './TeamPage.tsx';

/** What a club is, and what the player can do about it. */
export function Details({ totals }: { totals: ViewKey }) {
  const team = TeamInfo.getTeam();
  const isMyTeam = !TeamInfo.visitedTeam.value;
  return (
    <div class={`${css.details} ${isMyTeam ? '' : css.visited}`}>
      <RemoteImage class={css.rays} url={TeamConfig.getRaysImage()} />
      <Badge id={team.badgeUrl} class={css.badge} />
      {isMyTeam && <MyButtons team={team} />}
      <section class={`${look.card} ${css.card}`}>
        <h2 class={css.name}>{team.name}</h2>
        <Rules team={team} />
        {team.id !== TeamController.getTeamId() && <JoinButton team={team} />}
        {team.description && <p class={css.about}>{team.description}</p>}
      </section>
      <Totals team={team} isMyTeam={isMyTeam} place={totals} />
    </div>
  );
}

function MyButtons({ team }: { team: Team }) {
  return (
    <>
      <div class={`${css.side} ${css.leave}`}>
        <TeamButton
          name="leaveButton"
          label="Leave the club"
          icon={TeamConfig.getLeaveIcon()}
          onTap={() =>
            AlertPopUp.showAlertDialog({
              title: 'Exit Club',
              message: 'Are you sure you want to leave\n',
              highlight: team.name,
              confirm: 'Yes',
              onConfirm: TeamController.leaveTeam,
              cancel: 'No',
            })
          }
        />
        LEAVE
      </div>
      {TeamController.isUserLeader() && (
        <div class={`${css.side} ${css.edit}`}>
          <TeamButton
            name="editButton"
            label="Change the club"
            icon={TeamConfig.getEditIcon()}
            onTap={() => TeamApp.push('/EditTeam')}
          />
        </div>
      )}
    </>
  );
}

/** Who may join. */
function Rules({ team: { joinType, minScoreReq } }: { team: Team }) {
  return (
    <p class={css.rules}>
      {joinType === 1 ? 'Open' : 'Closed'}
      {minScoreReq > 1 && (
        <>
          <i class={css.dot} />
          Requires
          <Stat icon={TeamConfig.getTotalScoreIcon()} value={minScoreReq} class={css.least} />
        </>
      )}
    </p>
  );
}

function JoinButton({ team }: { team: Team }) {
  return (
    <CustomButton
      name="joinButton"
      btnColor="green"
      class={`${css.join} ${TeamController.hasScored(team.minScoreReq) ? '' : look.dim}`}
      onTap={() => join(team)}
    >
      Join
    </CustomButton>
  );
}

function join(team: Team): void {
  const start = () => TeamController.joinTeam({ teamId: team.id });
  if (!TeamController.mayJoin(team)) {
    Util.showToastMiddle('Sorry, you cannot join this Club!');
  } else if (TeamController.isUserInTeam()) {
    AlertPopUp.showAlertDialog({
      title: 'Exit Club',
      message: 'Leave your current club & join\n',
      highlight: team.name,
      confirm: 'Yes',
      onConfirm: start,
      cancel: 'No',
    });
  } else if (start()) ScreenLoader.showLoading();
}

/** What the members have done. Of the own club, the game knows more than the servers have heard by now. */
function Totals({ team, isMyTeam, place }: { team: Team; isMyTeam: boolean; place: ViewKey }) {
  TeamController.changes.value;
  const { scoreText } = TeamConfig.config.value;
  const weekly = isMyTeam ? TeamController.getTeamWeeklyScore() : team.weeklyScore;
  const helps = isMyTeam ? TeamController.getTeamWeeklyHelps() : team.weeklyHelps;
  return (
    <section class={`${look.card} ${css.totals}`} ref={place.ref}>
      <Total
        name={`Total ${scoreText}`}
        icon={TeamConfig.getTotalScoreIcon()}
        value={TeamController.getTeamTotalScore(team)}
      />
      <Total name={`Weekly ${scoreText}`} icon={TeamConfig.getScoreIcon()} value={weekly} />
      <Total name="Weekly Help" icon={TeamConfig.getHelpIcon()} value={helps} />
    </section>
  );
}

function Total({ name, ...stat }: { name: string; icon: string; value: number }) {
  return (
    <div class={css.total}>
      {name}
      <Stat {...stat} class={css.sum} />
    </div>
  );
}
