import { parseJson, parseList } from '../../../../platform/record.ts';
import { lengthen, memberKeys, scoreKeys, teamKeys } from '../../../../wire/clubs.ts';
import { Team, TeamMember } from '../../../../wire/records/Team.ts';
import { settleMembers } from './members.ts';
import type { Answer } from './requests.ts';

/** A whole club, from the three parts in which the servers tell of it; false when they tell of none. */
export function readTeam({ t, s, m }: Answer): Team | false {
  const empty = Team.create();
  const read = Team.create({
    ...lengthen(parseJson(t), teamKeys, empty),
    ...lengthen(parseJson(s), scoreKeys, empty),
    members: readMembers(m).map((member) => TeamMember.create(member)),
  });
  settleMembers(read);
  return read.id !== '' && read;
}

export function readMembers(json: string | undefined): Partial<TeamMember>[] {
  return parseList(json).map((member) => lengthen(member, memberKeys, TeamMember.create()));
}

/** Clubs without their members. */
export function readTeams(json: string | undefined): Team[] {
  return parseList(json).map((one) => Team.create(lengthen(one, teamKeys, Team.create())));
}
