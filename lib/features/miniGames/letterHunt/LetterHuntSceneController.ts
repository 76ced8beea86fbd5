import { signal } from '@preact/signals';
import type { Point } from '../../../../platform/motion/tweens.ts';
import { Player, preload } from '../../../../platform/vector/Player.ts';
import * as LetterHuntController from './LetterHuntController/index.ts';

/** Plays the scene: each of its objects is hidden, waits to be painted, or is painted. Objects are counted from 0. */
export class LetterHuntSceneController {
  readonly player: Player;
  /** Where the objects are, from the scene's middle, once that is loaded. One that the scene lacks is nowhere. */
  readonly places = signal<readonly (Point | undefined)[]>([]);

  constructor(private readonly file: string) {
    this.player = new Player(file);
  }

  /** Has the scene stand as the player has left it. */
  async initialize(): Promise<void> {
    const { ready, revealed } = LetterHuntController.objects;
    const { objectStates } = LetterHuntController.progress.data;
    for (const [index, state] of objectStates.entries()) {
      this.player.setOpacity(getItemNodeName(index, 'reveal_node'), state === revealed ? 1 : 0);
      this.player.setOpacity(getItemNodeName(index, 'ready_node'), 0);
      if (state === ready) this.readyToRevealItem(index);
    }
    const hasWon = LetterHuntController.isEventSuccessState();
    this.player.setOpacity('final_object', hasWon ? 1 : 0);
    this.player.setOpacity('event_complete_text_node', 0);
    if (hasWon) this.allObjectsRevealed();
    await preload(this.file);
    this.places.value = objectStates.map((_, index) => this.player.node(getItemNodeName(index, 'ready_node')));
  }

  readyToRevealItem(index: number): void {
    this.player.setOpacity(getItemNodeName(index, 'ready_node'), 1);
    this.player.play(getItemNodeName(index, 'ready_animation'), { besides: true });
  }

  /** Shows whether objects wait to be painted, or keeps it to itself. */
  showReadyObjects(isShown: boolean): void {
    for (const index of LetterHuntController.getReadyToRevealObjectIndices()) {
      this.player.setOpacity(getItemNodeName(index, 'ready_node'), isShown ? 1 : 0);
    }
  }

  revealItem(index: number): void {
    this.player.stop(getItemNodeName(index, 'ready_animation'));
    this.player.setOpacity(getItemNodeName(index, 'ready_node'), 0);
    this.player.setOpacity(getItemNodeName(index, 'reveal_node'), 1);
    this.player.play(getItemNodeName(index, 'reveal_animation'), { besides: true });
  }

  /** What only a whole scene has. */
  playFinalObjectAnimation(): void {
    this.player.setOpacity('final_object', 1);
    this.player.play('final_object', { besides: true });
  }

  /** The hunt is won. */
  allObjectsRevealed(): void {
    this.player.setOpacity('event_complete_text_node', 1);
    this.player.play('event_complete_text_animation', { besides: true });
  }
}

const getItemNodeName = (index: number, suffix: string) => `object_${index + 1}_${suffix}`;
