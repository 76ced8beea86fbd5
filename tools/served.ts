import type { MakeContent } from '../server/index.ts';
import { servedAnimation } from './animationFiles.ts';
import { servedPicture } from './pictures/served.ts';

/** Makes what the content server has and keeps nowhere: drawn by hand, it is painted or put together when asked for. */
export const servedContent: MakeContent = async (path) => (await servedAnimation(path)) ?? servedPicture(path);
