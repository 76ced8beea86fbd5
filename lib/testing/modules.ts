/** What `startGame` hands to tests, by name: a line for each module. */

export * as Channels from '../coreQV/supplemental/Channels.ts';
export * as Config from '../coreQV/supplemental/Config.ts';
export { Controller } from '../coreQV/supplemental/Controller.ts';
export * as Log from '../coreQV/supplemental/Log.ts';
export * as Positioning from '../coreQV/supplemental/Positioning.ts';
export * as Profanity from '../coreQV/supplemental/Profanity.ts';
export * as QVServerTime from '../coreQV/supplemental/QVServerTime.ts';
export * as Settings from '../coreQV/supplemental/Settings.ts';
export * as Analytics from '../coreQV/supplemental/standalone/Analytics.ts';
export * as FacebookController from '../coreQV/supplemental/standalone/FacebookController.ts';
export * as Track from '../coreQV/supplemental/standalone/Track/index.ts';
export * as User from '../coreQV/supplemental/standalone/User/index.ts';
export * as Timers from '../coreQV/supplemental/Timers.ts';
export * as Util from '../coreQV/supplemental/Util/index.ts';
