/** What every feature needs now and then, a room for each concern. */

export { getLocalImage } from '../../../platform/localImage.ts';
export * from './apps.ts';
export * from './device.ts';
export * from './geometry.ts';
export * from './links.ts';
export * from './native.ts';
export * from './online.ts';
export * from './player.ts';
export * from './style.ts';
export * from './texts.ts';
export * from './time.ts';
export * from './toasts.ts';
export * from './values.ts';
export * from './vexo.ts';
