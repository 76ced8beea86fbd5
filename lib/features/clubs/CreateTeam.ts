import { signal } from '@preact/signals';
import * as frame from '../../../platform/frame.ts';
import type { Team } from '../../../wire/records/Team.ts';
import * as Config from '../../core/Config.ts';
import * as ScreenLoader from '../../widgets/ScreenLoader.ts';
import * as AlertPopUp from './popups/AlertPopUp.ts';
import * as TeamApp from './TeamApp.ts';
import * as TeamConfig from './TeamConfig.ts';
import * as TeamController from './TeamController/index.ts';
import type { Info } from './TeamController/requests.ts';

/*
 * The form for a new club, and for what the player's own says of itself. It keeps what was written for a new one until
 * the player is in a club.
 */

export const name = signal('');
export const description = signal('');
/** The emblem's id. Until the player has chosen one, the app has. */
const chosenBadge = signal('');
export const joinType = ['Open'] as const;
export const joinTypeSelected = signal(0);
/** Which of the steps is the least score that members need. */
const minScoreSelected = signal(0);
/** What is wrong with the texts. */
export const teamNameInvalid = signal('');
export const teamDescriptionInvalid = signal('');

const SHORTEST_NAME = 3;

export const getBadge = () => chosenBadge.value || TeamConfig.config.value.defaultBadge;
const getMinScores = () => TeamConfig.config.value.minScores;
/** The app may offer fewer steps than before. */
const getMinScoreIndex = () => (minScoreSelected.value < getMinScores().length ? minScoreSelected.value : 0);
export const getMinScore = () => getMinScores()[getMinScoreIndex()] ?? '0';

/** Empties the form for a new club. */
export function resetCreateTeamInfo(): void {
  fill({ name: '', description: '', badgeUrl: '', joinType: 1 });
  minScoreSelected.value = 0;
}

/** Begins with what the player's club says of itself now. */
export function fillFromTeam(): void {
  fill(TeamController.team);
  const { minScoreReq } = TeamController.team;
  selectMinScore(minScoreReq === 1 ? 0 : minScoreReq);
}

function fill(team: Pick<Team, 'name' | 'description' | 'badgeUrl' | 'joinType'>): void {
  name.value = team.name;
  description.value = team.description;
  chosenBadge.value = team.badgeUrl;
  joinTypeSelected.value = Math.min(Math.max(0, team.joinType - 1), joinType.length - 1);
  teamNameInvalid.value = '';
  teamDescriptionInvalid.value = '';
}

/** A score that is none of the steps becomes one. */
function selectMinScore(score: number): void {
  const steps = getMinScores();
  if (!steps.includes(`${score}`)) {
    const place = steps.findLastIndex((step) => Number(step) <= score) + 1;
    TeamConfig.change({ minScores: [...steps.slice(0, place), `${score}`, ...steps.slice(place)] });
  }
  minScoreSelected.value = getMinScores().indexOf(`${score}`);
}

/** Where the player can go from the chosen step. Nobody asks of others what they haven't scored themselves. */
export function canMoveMinScore(by: 1 | -1): boolean {
  const index = getMinScoreIndex();
  if (by === -1) return index > 0;
  return index < getMinScores().findLastIndex((step) => Number(step) <= (Config.score ?? 0));
}

export function moveMinScore(by: 1 | -1): void {
  if (canMoveMinScore(by)) minScoreSelected.value = getMinScoreIndex() + by;
}

/** 1 lets everybody in. */
function getSelectedMinScore(): string {
  return getMinScore() === '0' ? '1' : getMinScore();
}

/** All emblems, the club's own first. */
export function getBadges(): string[] {
  const badge = getBadge();
  return [badge, ...TeamConfig.config.peek().badges.filter((other) => other !== badge)];
}

export function chooseBadge(id: string): void {
  chosenBadge.value = id;
}

/** Whether the form says something else than the player's club. */
export function hasChanges(): boolean {
  TeamController.changes.value;
  const { team } = TeamController;
  // Servers write 0 or 1 for a club that lets everybody in. A new one has nothing yet that could stay as it is.
  const minScore = TeamController.isUserInTeam() ? Math.max(1, team.minScoreReq) : 0;
  return (
    name.value !== team.name ||
    description.value !== team.description ||
    getSelectedMinScore() !== `${minScore}` ||
    joinTypeSelected.value + 1 !== team.joinType ||
    getBadge() !== team.badgeUrl
  );
}

/** Founds the club. Whoever has too few coins is led to the store. */
export function create(): void {
  const info = checkValidation();
  if (!info) return;
  const { cash, creationPrice } = TeamConfig.config.peek();
  if (cash < creationPrice) TeamController.openStore();
  else if (TeamController.createTeam(info)) ScreenLoader.showLoading();
}

/** Answers whether the servers have been asked. */
export function save(): boolean {
  const info = hasChanges() ? checkValidation() : undefined;
  if (!info) return false;
  TeamConfig.change({ badges: getBadges() });
  return TeamController.updateTeam(info);
}

/** The player leaves the page on which they change their club. */
export function leave(): void {
  frame.hideKeyboard();
  const close = () => TeamApp.pop('/EditTeam');
  if (!hasChanges()) {
    close();
    return;
  }
  AlertPopUp.showAlertDialog({
    title: 'Save details',
    message: 'Would you like to save changes\nto your ',
    highlight: 'Club',
    confirm: 'Save',
    onConfirm: save,
    cancel: 'Discard',
    onCancel: close,
  });
}

/** What the servers are to know; nothing when it can't be so. */
function checkValidation(): Info | undefined {
  const getLength = () => name.peek().length + description.peek().length;
  const written = getLength();
  frame.hideKeyboard();
  // The keyboard still composed a word with letters that can't be used. Players first see what is left of it.
  if (getLength() < written) return undefined;
  // Phones' keyboards write a blank behind each word.
  name.value = name.peek().trim();
  teamNameInvalid.value = refuseName(name.peek());
  teamDescriptionInvalid.value = refuseDescription(description.peek());
  if (teamNameInvalid.peek() || teamDescriptionInvalid.peek()) return undefined;
  return {
    name: name.peek(),
    desc: description.peek(),
    badgeUrl: getBadge(),
    minScoreReq: getSelectedMinScore(),
    joinType: `${joinTypeSelected.peek() + 1}`,
    leaderId: Config.refId ?? '',
    creatorId: Config.refId ?? '',
  };
}

function refuseName(text: string): string {
  if (text.length < SHORTEST_NAME) return 'Club Name should have at least 3 characters!';
  return TeamController.isOffensiveInput(text) ? 'Please avoid offensive words in the Club name!' : '';
}

function refuseDescription(text: string): string {
  if (!text) return TeamController.team.description ? 'Please enter a description' : '';
  return TeamController.isOffensiveInput(text) ? 'Please avoid offensive words in your Club description!' : '';
}
