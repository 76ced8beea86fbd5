import type { Page } from '../../../platform/navigation/index.ts';

/** The help screens by the names under which they open each other. */
const views: Record<string, string> = {
  '/helpCenterHome': 'HelpCenterHome',
  '/helpCenterSubList': 'HelpCenterSubList',
  '/helpCenterSuggestion': 'HelpCenterSuggestion',
  '/helpBotPage': 'HelpBotPage',
  '/helpChatScreen': 'HelpChatScreen',
  '/done': 'HelpBotDone',
  '/myDataHome': 'MyDataHome',
  '/myDataFaq': 'MyDataFaq',
  '/myDataRequestHome': 'MyDataRequestHome',
  '/myDataRequestDownload': 'MyDataRequestDownload',
  '/myDataDeleteTerms': 'MyDataDeleteTerms',
  '/myDataDeleteConfirm': 'MyDataDeleteConfirm',
  '/myDataOptOut': 'MyDataOptOut',
};

export function helpPage(name: string): Page {
  return { name, view: views[name] ?? 'HelpCenterHome' };
}
