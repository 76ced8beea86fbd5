import { signal } from '@preact/signals';
import { Team } from '../../../../wire/records/Team.ts';
import { ProtoBufStorage } from '../../../core/storage/ProtoBufStorage.ts';
import { writeRecord } from '../records.ts';

const FILE = 'Team.pb';

/** The player's club; without an id they are in none. */
export let team = Team.create();
/** Clubs that the player has looked at, by their ids. */
export const viewedTeamsInfo = new Map<string, Team>();
/** What the last search has found, the most recently changed first; nothing until one was answered. */
export const searchedTeams = signal<readonly Team[] | undefined>();
/** Counts on whenever something in these records has changed. */
export const changes = signal(0);

export function loadData(): void {
  team = new ProtoBufStorage(FILE).readRecord(Team) ?? Team.create();
}

export function saveData(): void {
  writeRecord(FILE, Team, team);
  changes.value++;
}

/** Puts another club in the place of the player's. */
export function setTeam(next: Team): void {
  team = next;
  saveData();
}

export function isUserInTeam(): boolean {
  return team.id !== '';
}

export function getTeamId(): string {
  return team.id;
}

/** The club's conversation in the chat; empty without a club. */
export function getTeamGroupId(): string {
  return team.id && `t_${team.id}`;
}

export function resetSearchData(): void {
  searchedTeams.value = undefined;
}
