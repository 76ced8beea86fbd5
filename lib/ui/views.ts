/** Every page, dialog, sheet and overlay by the name that it is opened by: the export of this name is the view. */
export const views: Record<string, () => Promise<object>> = {
  TitleScreen: () => import('./screens/titleScreen/TitleScreen.tsx'),
  ChatApp: () => import('../coreQV/chat/ChatApp.tsx'),
  GDPRConsent: () => import('../coreQV/privacy/GDPRConsent.tsx'),
  HelpBotApp: () => import('../coreQV/helpBot/HelpBotApp.tsx'),
  HelpBotPage: () => import('../coreQV/helpBot/HelpBotPage.tsx'),
  HelpCenterApp: () => import('../coreQV/helpCenter/HelpCenterApp.tsx'),
  HelpCenterHome: () => import('../coreQV/helpCenter/HelpCenterHome.tsx'),
  HelpCenterSuggestionApp: () => import('../coreQV/helpCenter/HelpCenterSuggestionApp.tsx'),
  HelpChatScreen: () => import('../coreQV/helpBot/HelpChatScreen.tsx'),
  LLPApp: () => import('../coreQV/llp/LLPApp.tsx'),
  LetterHuntApp: () => import('../coreQV/minigames/letterHunt/LetterHuntApp.tsx'),
  MyApp: () => import('../coreQV/supplemental/ui/MyApp.tsx'),
  PrivacyApp: () => import('../coreQV/privacy/PrivacyApp.tsx'),
  ScreenLoader: () => import('../coreQV/supplemental/ui/ScreenLoader.tsx'),
  TeamApp: () => import('../coreQV/team/TeamApp.tsx'),
  UnknownRoute: () => import('../coreQV/supplemental/ui/UnknownRoute.tsx'),
};
