import * as FacebookController from '../../core/identity/FacebookController.ts';
import * as User from '../../core/identity/User/index.ts';
import * as Util from '../../core/Util/index.ts';
import { above } from '../above.ts';
import * as GameConstants from '../GameConstants.ts';
import { puzzleData } from '../model/PuzzleData.ts';
import { saveData, saveSoon } from './save.ts';
import { lastActionTimestamp } from './state.ts';

export function getUserName(): string {
  return puzzleData.username || (User.getSyncId() ? getGuestName() : 'Guest');
}

/** Whether it is the name that the game gives to those who haven't chosen one. */
export function isGuestName(name: string): boolean {
  return name === getGuestName();
}

function getGuestName(): string {
  return `Guest_${User.getSyncId()}`;
}

export function setUserName(name: string): void {
  if (!name) return;
  puzzleData.username = name;
  saveData();
  above.handleProfileChange({ name });
}

export function getProfilePictureName(): GameConstants.ProfileImage {
  return GameConstants.profileImageOf(puzzleData.profilePicture);
}

export function setProfilePictureName(name: string): void {
  puzzleData.profilePicture = name;
  saveData();
  above.handleProfileChange({ picture: name });
}

/** Whether the player goes without the social network's login. */
export function isGuestUser(): boolean {
  return !FacebookController.isLoggedIn();
}

/** The player has bought something. */
export function setIsPayer(): void {
  puzzleData.isPayer = true;
  User.setIsPayer();
  saveData();
}

/** The player has just done something in the puzzle. */
export function setLastGameActionTime(): void {
  lastActionTimestamp.value = Util.getCurrentTimestamp();
}

// The puzzle that is being played.

export function resetPuzzleTime(): void {
  puzzleData.puzzleTime = 0;
  saveData();
}

export function updatePuzzleCashSpent(coins: number): void {
  puzzleData.puzzleCashSpent += coins;
  saveData();
}

export function resetPuzzleCashSpent(): void {
  puzzleData.puzzleCashSpent = 0;
  saveData();
}

export function markPuzzleGratificationPlay(): void {
  puzzleData.puzzleGratificationCount++;
  saveSoon();
}
