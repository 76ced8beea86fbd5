import { ranks } from '../../../../wire/clubs.ts';
import type { Team, TeamMember } from '../../../../wire/records/Team.ts';
import * as Config from '../../../core/Config.ts';
import * as TeamConfig from '../TeamConfig.ts';
import * as TeamController from '../TeamController/index.ts';
import * as TeamInfo from '../TeamInfo.ts';
import look from './look.module.css';
import css from './Members.module.css';
import { Crown, Face, Icon, Stat } from './pieces.tsx';
import { Trough } from './Tabs.tsx';

/** The members of a club in their order: by all that they have scored, or by the week. */
export function Members() {
  const team = TeamInfo.getTeam();
  const order = TeamInfo.selectedLeaderboard.value;
  return (
    <>
      <header class={css.header}>
        <h2 class={look.heading}>
          Members ({team.members.length}/{Math.max(team.members.length, TeamConfig.config.value.maxMembers)})
        </h2>
        <Trough
          class={css.orders}
          selected={order}
          onSelect={(value) => {
            TeamInfo.selectedLeaderboard.value = value;
          }}
          tabs={[
            { value: TeamInfo.orders.allTime, name: 'order_allTime', width: 0.478, face: 'All Time' },
            { value: TeamInfo.orders.weekly, name: 'order_weekly', width: 0.478, face: 'Weekly' },
          ]}
        />
      </header>
      <div class={look.sheet}>
        <ol class={`${look.rows} ${css.fresh}`} key={order}>
          {membersOf(team, order).map((member, i) => (
            <Row key={member.id} member={member} place={i + 1} isWeekly={order === TeamInfo.orders.weekly} />
          ))}
        </ol>
      </div>
    </>
  );
}

function membersOf({ id }: Team, order: number): TeamMember[] {
  return order === TeamInfo.orders.weekly
    ? TeamController.getWeeklyTeamMembersInfo(id)
    : TeamController.getAllTimeTeamMembersInfo(id);
}

interface RowProps {
  member: TeamMember;
  place: number;
  isWeekly: boolean;
}

function Row({ member, place, isWeekly }: RowProps) {
  TeamController.changes.value;
  const { id, name, rank, totalScore, weeklyHelps, weeklyScore } = member;
  const isOnline = !TeamInfo.visitedTeam.value && TeamController.isMemberOnline(id);
  return (
    <li class={`${look.row} ${id === Config.refId ? css.me : ''}`} data-key={`member_${id}`}>
      <Place place={place} />
      <Face player={member} isOnline={isOnline} class={css.face} />
      <span class={css.name} style={{ '--letters': name.length }}>
        <span class={css.letters}>{name}</span>
        {rank === ranks.leader && (
          <small class={css.rank}>
            <Crown />
            Leader
          </small>
        )}
      </span>
      {isWeekly && <Stat icon={TeamConfig.getHelpIcon()} value={weeklyHelps} class={`${css.stat} ${css.helps}`} />}
      <Stat
        icon={isWeekly ? TeamConfig.getScoreIcon() : TeamConfig.getTotalScoreIcon()}
        value={isWeekly ? weeklyScore : totalScore}
        class={css.stat}
      />
    </li>
  );
}

function Place({ place }: { place: number }) {
  const medal = TeamConfig.getRankBadgeForMember(place);
  return (
    <span class={css.place}>
      {medal && <Icon url={medal} class={css.medal} />}
      <b class={medal ? css.onMedal : css.number}>{place}</b>
    </span>
  );
}
