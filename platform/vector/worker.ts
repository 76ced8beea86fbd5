import { type Job, paint } from './painter.ts';

addEventListener('message', (event: MessageEvent<Job>) => paint(event.data));
