/** The player's club: who is in it, what they can do about it, and how servers, chat and app hear of that. */
export * from './members.ts';
export {
  changeRank,
  createTeam,
  joinTeam,
  leaveTeam,
  updateTeam,
} from './membership.ts';
export { handleNativeCall, makeNativeCall, openStore } from './native.ts';
export { getNotice, handleSystemMessage, presenceReceived } from './notices.ts';
export { searchTeam, viewTeam } from './others.ts';
export {
  changes,
  getTeamGroupId,
  getTeamId,
  isUserInTeam,
  loadData,
  resetSearchData,
  searchedTeams,
  team,
} from './state.ts';
