import type { ComponentChildren } from 'preact';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import { config, getLetterHuntAssetPath } from './LetterHuntConfig.ts';
import * as LetterHuntController from './LetterHuntController/index.ts';
import type { LetterHuntHomeState } from './LetterHuntHomeState.ts';
import css from './LetterHuntScene.module.css';

interface Props {
  state: LetterHuntHomeState;
}

/** The picture that the player paints. It is larger than the screen: what matters in it lies in its middle. */
export function LetterHuntScene({ state }: Props) {
  LetterHuntController.watched();
  const isLost = LetterHuntController.isEventFailureState();
  return (
    <>
      <Frame class={isLost ? css.lost : ''}>
        <Vector name={config.value.filePathForMainScene} player={state.scene.player} />
        {state.glitter.value.map((index) => (
          <Place key={index} state={state} index={index}>
            <Vector name={getLetterHuntAssetPath('glitter.flr')} animation="star_glitter" class={css.glitter} />
          </Place>
        ))}
        {state.puffs.value.map((index) => (
          <Place key={index} state={state} index={index}>
            <Vector name={getLetterHuntAssetPath('puff.flr')} animation="Untitled" class={css.puff} />
          </Place>
        ))}
      </Frame>
      <div class={`${css.shade} ${state.overlay.value ? css.dark : ''}`} />
    </>
  );
}

/** What can be painted now. */
export function TapAreas({ state }: Props) {
  LetterHuntController.watched();
  if (state.ftue.value || LetterHuntController.isEventFailureState()) return null;
  return (
    <Frame class={css.areas}>
      {LetterHuntController.getReadyToRevealObjectIndices().map((index) => (
        <Place key={index} state={state} index={index}>
          <PaintButton state={state} index={index} />
        </Place>
      ))}
    </Frame>
  );
}

/** The button for a player who hasn't painted anything yet. */
export function FirstPaintButton({ state, index }: Props & { index: number }) {
  return (
    <Frame>
      <Place state={state} index={index}>
        <Vector
          name={getLetterHuntAssetPath('reveal_button.flr')}
          animation="hammer_reveal_button"
          class={css.reveal}
        />
        <PaintButton state={state} index={index} />
      </Place>
    </Frame>
  );
}

function PaintButton({ state, index }: Props & { index: number }) {
  return (
    <button
      type="button"
      class={css.button}
      aria-label={`Paint ${LetterHuntController.wordsOrder[index]}`}
      data-key={`object_${index + 1}`}
      ref={QVGestureDetector.press(() => state.revealObject(index))}
    />
  );
}

/** In pixels: the scene is as wide as a tall screen needs it, or as high as a wide one does. */
export function sceneUnit(): number {
  const [width, height] = [Positioning.width.value, Positioning.height.value];
  return height / width < 3200 / 2048 ? height / 2560 : width / 1440;
}

/** What lies in it has the scene's own units, from its middle. */
function Frame({ class: name = '', children }: { class?: string; children: ComponentChildren }) {
  return (
    <div class={`${css.frame} ${name}`} style={{ '--scene': `${sceneUnit()}px` }}>
      {children}
    </div>
  );
}

function Place({ state, index, children }: Props & { index: number; children: ComponentChildren }) {
  const place = state.scene.places.value[index];
  if (!place) return null;
  return (
    <div class={css.place} style={{ '--x': place.x, '--y': place.y }}>
      {children}
    </div>
  );
}
