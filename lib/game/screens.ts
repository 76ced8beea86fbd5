import type { Page } from '../../platform/navigation/index.ts';

interface ScreenFacts {
  /** Its name in lib/views.ts. */
  view: string;
  /** What the rows call it; some have no name there. */
  tracking: string;
  music?: Track;
  /** What it has along its upper edge, in the same places as other screens. */
  topBar?: readonly TopBarButton[];
  /** The three tabs are along its lower edge. */
  hasTabs?: true;
  /** Back waits a moment: a second tap on it was meant for the screen before. */
  isBackSlow?: true;
  /** It also belongs to what runs in the game's place. */
  isShared?: true;
}

export type Track = 'llp' | 'game_screen';
export type TopBarButton = 'back' | 'settings' | 'store';

/** Every page of the game, by its route. */
const list = {
  '/LoadingScreen': { view: 'LoadingScreen', tracking: '' },
  '/HomeScreen': { view: 'HomeScreen', tracking: 'home', topBar: ['settings'] },
  '/LandingPageRevamp': {
    view: 'LandingPageRevamp',
    tracking: 'linear_progression',
    music: 'llp',
    topBar: ['back', 'settings', 'store'],
    hasTabs: true,
    isBackSlow: true,
  },
  '/ProgressionView': { view: 'ProgressionViewScreen', tracking: 'minimap' },
  '/EocScreen': { view: 'EocScreen', tracking: '' },

  '/MainPuzzleLoadingScreen': { view: 'MainPuzzleLoadingScreen', tracking: 'mp_loading' },
  '/GameScreen': {
    view: 'GameScreen',
    tracking: 'puzzle',
    music: 'game_screen',
    topBar: ['back', 'store'],
    isBackSlow: true,
  },
  '/OutroScreen': { view: 'OutroScreen', tracking: 'outro' },

  '/DailyPuzzleLandingScreen': {
    view: 'DailyChallengeLandingScreen',
    tracking: 'dc_landing_screen',
    music: 'llp',
    topBar: ['back', 'settings', 'store'],
    hasTabs: true,
    isBackSlow: true,
  },
  '/DailyChallengeLoadingScreen': {
    view: 'DailyChallengeLoadingScreen',
    tracking: 'dc_loading',
    music: 'game_screen',
  },
  '/DailyChallengeScreen': {
    view: 'DailyChallengeScreen',
    tracking: 'daily_challenge',
    music: 'game_screen',
    isBackSlow: true,
  },
  '/CollectionScreen': {
    view: 'CollectionScreen',
    tracking: 'collection',
    music: 'llp',
    topBar: ['back', 'settings', 'store'],
    hasTabs: true,
    isBackSlow: true,
  },

  '/StoreScreen': { view: 'StoreScreen', tracking: 'store' },
  '/LeaderboardScreen': { view: 'LeaderboardScreen', tracking: 'leaderboard' },
  '/RiverRaceScreen': { view: 'RiverRaceScreen', tracking: 'river_race', isBackSlow: true },
  '/QuestCenter': { view: 'QuestCenterIndexViewV2Scaffold', tracking: 'quest_center' },
  '/Adwall': { view: 'AdwallIndexViewScaffold', tracking: '' },
  '/helpCenterHome': { view: 'HelpCenterHome', tracking: 'help_center', isShared: true },
  '/helpCenterSubList': { view: 'HelpCenterSubList', tracking: '', isShared: true },
  '/helpCenterSuggestion': { view: 'HelpCenterSuggestion', tracking: '', isShared: true },
  '/helpBotPage': { view: 'HelpBotPage', tracking: '', isShared: true },
  '/helpChatScreen': { view: 'HelpChatScreen', tracking: '', isShared: true },
  '/done': { view: 'HelpBotDone', tracking: '', isShared: true },
  '/myDataHome': { view: 'MyDataHome', tracking: '', isShared: true },
  '/myDataFaq': { view: 'MyDataFaq', tracking: '', isShared: true },
  '/myDataRequestHome': { view: 'MyDataRequestHome', tracking: '', isShared: true },
  '/myDataRequestDownload': { view: 'MyDataRequestDownload', tracking: '', isShared: true },
  '/myDataDeleteTerms': { view: 'MyDataDeleteTerms', tracking: '', isShared: true },
  '/myDataDeleteConfirm': { view: 'MyDataDeleteConfirm', tracking: '', isShared: true },
  '/myDataOptOut': { view: 'MyDataOptOut', tracking: '', isShared: true },
  '/gdprConsent': { view: 'GDPRConsent', tracking: '', isShared: true },
} as const satisfies Record<string, ScreenFacts>;

export type Screen = keyof typeof list;
/** What `lib/views.ts` must know, or it doesn't compile. */
export type ScreenView = (typeof list)[Screen]['view'];

export const screens: Readonly<Record<Screen, ScreenFacts>> = list;

export function isScreen(name: string): name is Screen {
  return Object.hasOwn(screens, name);
}

/** What opens a screen. */
export function pageOf(name: Screen, props?: object): Page {
  return { name, view: list[name].view, props, isOfGame: !screens[name].isShared };
}

/** While one screen gives way to another, what both have stays, and the rest fades. */
export function hasButton(screen: Screen | '', button: TopBarButton): boolean {
  return Boolean(screen && screens[screen].topBar?.includes(button));
}
