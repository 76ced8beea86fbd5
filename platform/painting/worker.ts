import black from '@fontsource/lato/files/lato-latin-900-normal.woff2?url';
import { type Job, paint } from './painter.ts';

declare const fonts: FontFaceSet;

// A worker knows none of the page's fonts.
const face = new FontFace('Lato', `url(${black})`, { weight: '900' });
fonts.add(face);
const ready = face.load().catch(() => {});

addEventListener('message', async ({ data }: MessageEvent<Job>) => {
  await ready;
  paint(data);
});
