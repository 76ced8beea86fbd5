import bold from '@fontsource/lato/files/lato-latin-700-normal.woff2?url';
import black from '@fontsource/lato/files/lato-latin-900-normal.woff2?url';
import { type Job, paint } from './painter.ts';

declare const fonts: FontFaceSet;

addEventListener('message', ({ data }: MessageEvent<Job[]>) => paint(data));

// A worker knows none of the page's fonts. Without these, it leaves the painting to the page.
const faces = Object.entries({ 700: bold, 900: black }).map(
  ([weight, url]) => new FontFace('Lato', `url(${url})`, { weight }),
);
for (const face of faces) fonts.add(face);
Promise.all(faces.map((face) => face.load())).then(() => postMessage('ready'), reportError);
