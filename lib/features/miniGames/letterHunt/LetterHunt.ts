import { LateFeature } from '../../../../platform/LateFeature.ts';

/* The game's door to the letter hunt, whose rules load with the app's first message about it. */

const hunt = new LateFeature(() => import('./LetterHuntController/index.ts'));
export const handleNativeCall = hunt.does('handleNativeCall');
export const handleTick = hunt.answers('handleTick', undefined);
