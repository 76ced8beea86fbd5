import { useLayoutEffect, useState } from 'preact/hooks';
import { every } from '../../../../platform/clock.ts';
import { keepKeyboard } from '../../../../platform/fields.ts';
import type { Team } from '../../../../wire/records/Team.ts';
import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import button from '../../../widgets/look.module.css';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import * as MatchmakingController from '../MatchmakingController.ts';
import * as HowToPlayClanPopup from '../popups/HowToPlayClanPopup.ts';
import * as RecommendedTeams from '../RecommendedTeams.ts';
import * as search from '../search.ts';
import * as TeamConfig from '../TeamConfig.ts';
import * as TeamController from '../TeamController/index.ts';
import * as TeamMatchmaking from '../TeamMatchmaking.ts';
import look from './look.module.css';
import { Badge, Icon, Stat } from './pieces.tsx';
import css from './SearchTeamWidget.module.css';
import { TextField } from './TextField.tsx';

/** Where the player looks for a club, with those that it finds, or that may suit them. */
export function SearchTeamWidget() {
  useLayoutEffect(HowToPlayClanPopup.showOnce, []);
  return (
    <>
      <SearchHead />
      <Clubs />
    </>
  );
}

function SearchHead() {
  const [hasFocus, setFocus] = useState(false);
  const text = RecommendedTeams.fieldText.value;
  return (
    <div class={`${look.header} ${css.head}`}>
      <TextField
        name="searchField"
        text={RecommendedTeams.fieldText}
        length={16}
        placeholder="Search for a Club"
        class={css.field}
        enterKey="search"
        onEnter={search.start}
        onFocus={setFocus}
      />
      {(hasFocus || text !== '') && (
        <AnimatedButton name="clearButton" aria-label="Clear" class={css.clear} ref={keepKeyboard} onTap={search.clear}>
          <Icon url={TeamConfig.getCloseIcon()} fill="#5d6d87" class={css.cross} />
        </AnimatedButton>
      )}
      <CustomButton
        name="searchButton"
        class={`${css.search} ${text.length < search.SHORTEST ? css.off : ''}`}
        onTap={search.start}
      >
        Search
      </CustomButton>
    </div>
  );
}

function Clubs() {
  const isSearch = RecommendedTeams.shouldShowSearchSection();
  const teams = isSearch ? TeamController.searchedTeams.value : getRecommendedTeams();
  if (!teams) return null;
  if (teams.length === 0 && isSearch) return <h2 class={`${look.heading} ${css.title}`}>No search results found</h2>;
  if (teams.length === 0) return TeamMatchmaking.isLooking() ? <NoClubsYet /> : null;
  return (
    <>
      <h2 class={`${look.heading} ${css.title}`}>{isSearch ? 'search results' : 'Recommended clubs'}</h2>
      <div class={css.list} data-scrolls>
        <div class={look.sheet}>
          <ul class={look.rows}>
            {teams.map((team) => (
              <ClubRow key={team.id} team={team} isSearch={isSearch} />
            ))}
          </ul>
        </div>
      </div>
    </>
  );
}

/** Without a network, the player learns why the page is empty, and the clubs come as soon as there is one. */
function NoClubsYet() {
  useLayoutEffect(() => every(5000, TeamMatchmaking.refreshRecommendedTeams), []);
  return <h2 class={`${look.heading} ${css.title} ${css.waiting}`}>Looking for clubs…</h2>;
}

function getRecommendedTeams(): readonly Team[] {
  MatchmakingController.changes.value;
  return TeamMatchmaking.getRecommendedTeams();
}

/** Opens the club: only there players join it. */
function ClubRow({ team, isSearch }: { team: Team; isSearch: boolean }) {
  const { badgeUrl, id, joinType, memberCount, minScoreReq, name } = team;
  const isOutOfReach = isSearch && !TeamController.hasScored(minScoreReq);
  return (
    <li>
      <button
        type="button"
        class={`${look.row} ${css.row}`}
        data-key={`club_${id}`}
        ref={QVGestureDetector.soundingPress(() => search.view(id))}
      >
        <Badge id={badgeUrl} class={css.badge} />
        <span class={css.club}>
          <span class={css.name}>{name}</span>
          <span class={css.members}>
            <Icon url={TeamConfig.getGroupIconImage()} class={css.group} />
            {memberCount}/{TeamConfig.config.value.maxMembers}
          </span>
        </span>
        {isOutOfReach ? (
          <span class={css.need}>
            <Stat icon={TeamConfig.getTotalScoreIcon()} value={minScoreReq} class={css.least} />
            Required
          </span>
        ) : (
          <span class={`${button.green} ${css.join}`}>{joinType === 1 ? 'Join' : 'Request'}</span>
        )}
      </button>
    </li>
  );
}
