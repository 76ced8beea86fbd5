import black from '@fontsource/lato/files/lato-latin-900-normal.woff2?url';
import { type Job, paint } from './painter.ts';

declare const fonts: FontFaceSet;

addEventListener('message', ({ data }: MessageEvent<Job>) => paint(data));

// A worker knows none of the page's fonts. Without this one, it leaves the painting to the page.
const face = new FontFace('Lato', `url(${black})`, { weight: '900' });
fonts.add(face);
face.load().then(() => postMessage('ready'), reportError);
