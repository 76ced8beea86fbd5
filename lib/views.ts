import type { ScreenView } from './game/screens.ts';

type Load = () => Promise<object>;

declare module '../platform/navigation/views.ts' {
  interface Views extends GameViews {}
}
type GameViews = Exported<typeof views>;
/** Doesn't compile when a file exports no view of the name that it has here. */
type Exported<List extends { [Name in keyof List]: () => Promise<Record<Name, unknown>> }> = List;

const privacyPopups = () => import('./features/settings/PrivacyPopups.tsx');
const tournamentPopups = () => import('./features/leaderboard/TournamentPopups.tsx');
const racePopups = () => import('./features/riverRace/RacePopups.tsx');
const spellingPopups = () => import('./features/miniGames/quizzes/spelling/Popups.tsx');
const frameOverlays = () => import('./features/collection/frameOverlays.tsx');
const helpCenterHome = () => import('./features/help/center/HelpCenterHome.tsx');
const helpCenterSuggestion = () => import('./features/help/center/HelpCenterSuggestion.tsx');
const helpChatScreen = () => import('./features/help/bot/HelpChatScreen.tsx');
const gdprConsent = () => import('./features/help/privacy/GDPRConsent.tsx');
const dataRequest = () => import('./features/help/data/MyDataRequestHome.tsx');

/** Every page, dialog, sheet and overlay by the name that it is opened by: the export of this name is the view. */
export const views = {
  LoadingScreen: () => import('./features/journey/title/LoadingScreen.tsx'),
  MainPuzzleLoadingScreen: () => import('./features/puzzle/loading/MainPuzzleLoadingScreen.tsx'),
  DailyChallengeLoadingScreen: () => import('./features/dailyChallenge/DailyChallengeLoadingScreen.tsx'),
  DailyChallengeScreen: () => import('./features/dailyChallenge/puzzle/DailyChallengeScreen.tsx'),
  DailyChallengeLandingScreen: () => import('./features/dailyChallenge/landing/DailyChallengeLandingScreen.tsx'),
  EocScreen: () => import('./features/journey/ends/EocScreen.tsx'),
  CollectionScreen: () => import('./features/collection/CollectionScreen.tsx'),
  StampOverlay: () => import('./features/collection/StampOverlay.tsx'),
  GameScreen: () => import('./features/puzzle/gameScreen/GameScreen.tsx'),
  CustomToaster: () => import('./widgets/CustomToaster.tsx'),
  LLPApp: () => import('./features/journey/levelMap/LLPApp.tsx'),
  HomeScreen: () => import('./features/journey/title/HomeScreen.tsx'),
  LandingPageRevamp: () => import('./features/journey/landing/LandingPageRevamp.tsx'),
  ProgressionViewScreen: () => import('./features/journey/map/ProgressionViewScreen.tsx'),
  MagicPopup: () => import('./features/developerTools/MagicPopup.tsx'),
  MyApp: () => import('./UnknownRoute.tsx'),
  OutroScreen: () => import('./features/journey/outro/OutroScreen.tsx'),
  ScreenLoader: () => import('./widgets/ScreenLoader.tsx'),
  StoreScreen: () => import('./features/store/storeScreen/StoreScreen.tsx'),
  StoreView: () => import('./features/store/coinStore/StoreView.tsx'),
  LeaderboardScreen: () => import('./features/leaderboard/LeaderboardScreen.tsx'),
  BonusWordPopup: () => import('./features/puzzle/bonusWord/BonusWordPopup.tsx'),
  PurchaseGratification: () => import('./features/store/PurchaseGratification.tsx'),
  DealPopup: () => import('./features/store/DealPopup.tsx'),
  NoAdsPopup: () => import('./features/store/NoAdsPopup.tsx'),
  CCPAAccountLockedPopup: privacyPopups,
  CCPAOptOutDisclaimerPopup: privacyPopups,
  CCPAPrivacyPolicyPopup: privacyPopups,
  DailyRewardPopup: () => import('./features/rewards/DailyRewardPopup.tsx'),
  CoinGrantAnimation: () => import('./features/store/CoinGrantAnimation.tsx'),
  ProfilePopup: () => import('./features/settings/ProfilePopup.tsx'),
  RateUs: () => import('./features/settings/rateUs/RateUs.tsx'),
  SettingsPopup: () => import('./features/settings/SettingsPopup.tsx'),
  LBEventStartPopup: tournamentPopups,
  LBEventEndPopup: tournamentPopups,
  LBHowToPlay: tournamentPopups,
  RiverRaceScreen: () => import('./features/riverRace/screen/RiverRaceScreen.tsx'),
  RiverRaceStartPopup: racePopups,
  RiverRaceEndPopup: racePopups,
  RiverRaceFrameInfoPopup: () => import('./features/riverRace/RiverRaceFrameInfoPopup.tsx'),
  FrameCollectionOverlay: frameOverlays,
  SeasonBestFrameOverlay: frameOverlays,
  W2EInfoPopup: () => import('./features/adverts/W2EInfoPopup.tsx'),
  WatchToEarnPopup: () => import('./features/adverts/WatchToEarnPopup.tsx'),
  WelcomeRewardPopup: () => import('./features/rewards/WelcomeRewardPopup.tsx'),
  QuestCenterIndexViewScaffold: () => import('./features/quests/centreV1/QuestCenterIndexViewScaffold.tsx'),
  QuestCenterIndexViewV2: () => import('./features/quests/centreV2/QuestCenterIndexViewV2.tsx'),
  QuestCenterIndexViewV2Scaffold: () => import('./features/quests/centreV2/QuestCenterIndexViewV2Scaffold.tsx'),
  AdwallIndexViewScaffold: () => import('./features/quests/adwall/AdwallIndexViewScaffold.tsx'),
  VideoPlayerView: () => import('./features/films/VideoPlayerView.tsx'),
  RecommendedTeams: () => import('./features/clubs/screens/RecommendedTeams.tsx'),
  TeamInfo: () => import('./features/clubs/screens/TeamInfo.tsx'),
  EditTeam: () => import('./features/clubs/screens/EditTeam.tsx'),
  SelectTeamBadge: () => import('./features/clubs/screens/SelectTeamBadge.tsx'),
  AlertPopUp: () => import('./features/clubs/popups/AlertPopUp.tsx'),
  HowToPlayClanPopup: () => import('./features/clubs/popups/HowToPlayClanPopup.tsx'),
  ChatApp: () => import('./features/clubs/chat/ChatApp.tsx'),
  ChatScreen: () => import('./features/clubs/chat/ChatScreen.tsx'),
  RewardClaimed: () => import('./features/clubs/chat/RewardClaimed.tsx'),
  LetterHuntApp: () => import('./features/miniGames/letterHunt/LetterHuntApp.tsx'),
  LetterHuntHTP: () => import('./features/miniGames/letterHunt/LetterHuntHTP.tsx'),
  TimedGameHome: () => import('./features/miniGames/timed/TimedGameHome.tsx'),
  ExitConfirmPopUp: () => import('./features/miniGames/common/ExitConfirmPopUp.tsx'),
  HelpCenterHome: helpCenterHome,
  HelpCenterApp: helpCenterHome,
  HelpCenterSubList: () => import('./features/help/center/HelpCenterSubList.tsx'),
  HelpCenterSuggestion: helpCenterSuggestion,
  HelpCenterSuggestionApp: helpCenterSuggestion,
  HelpBotPage: () => import('./features/help/bot/HelpBotPage.tsx'),
  HelpChatScreen: helpChatScreen,
  HelpBotApp: helpChatScreen,
  HelpBotDone: () => import('./features/help/bot/HelpBotDone.tsx'),
  MyDataHome: () => import('./features/help/data/MyDataHome.tsx'),
  MyDataFaq: () => import('./features/help/data/MyDataFaq.tsx'),
  MyDataRequestHome: dataRequest,
  WrongCaptcha: dataRequest,
  MyDataRequestDownload: () => import('./features/help/data/MyDataRequestDownload.tsx'),
  MyDataDeleteTerms: () => import('./features/help/data/MyDataDeleteTerms.tsx'),
  MyDataDeleteConfirm: () => import('./features/help/data/MyDataDeleteConfirm.tsx'),
  MyDataOptOut: () => import('./features/help/data/MyDataOptOut.tsx'),
  GDPRConsent: gdprConsent,
  PrivacyApp: gdprConsent,
  VirezOdaruvApp: () => import('./features/miniGames/quizzes/spelling/VirezOdaruvApp.tsx'),
  SpellingRules: spellingPopups,
  SpellingResult: spellingPopups,
  GuessTheBlankApp: () => import('./features/miniGames/quizzes/clues/GuessTheBlankApp.tsx'),
  UnknownRoute: () => import('./UnknownRoute.tsx'),
} satisfies Record<ScreenView, Load> & Record<string, Load>;
