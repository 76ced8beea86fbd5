/** What `startGame` hands to tests, by name: a line for each module. */
export * as Config from '../coreQV/supplemental/Config.ts';
export { Controller } from '../coreQV/supplemental/Controller.ts';
export * as Log from '../coreQV/supplemental/Log.ts';
export * as Positioning from '../coreQV/supplemental/Positioning.ts';
export * as Settings from '../coreQV/supplemental/Settings.ts';
export * as Util from '../coreQV/supplemental/Util/index.ts';
