import bold from '@fontsource/lato/files/lato-latin-700-normal.woff2?url';
import black from '@fontsource/lato/files/lato-latin-900-normal.woff2?url';
import { type Job, paint } from './painter.ts';

declare const fonts: FontFaceSet;

let waiting: Job[] = [];

// A slow phone's page sends scenes faster than they are painted. All that has come is read first, as most of it is past.
addEventListener('message', ({ data }: MessageEvent<Job[]>) => {
  if (waiting.length === 0) setTimeout(paintWaiting);
  waiting.push(...data);
});

function paintWaiting(): void {
  const jobs = waiting;
  waiting = [];
  paint(jobs);
}

// A worker knows none of the page's fonts. Without these, it leaves the painting to the page.
const faces = Object.entries({ 700: bold, 900: black }).map(
  ([weight, url]) => new FontFace('Lato', `url(${url})`, { weight }),
);
for (const face of faces) fonts.add(face);
Promise.all(faces.map((face) => face.load())).then(() => postMessage('ready'), reportError);
