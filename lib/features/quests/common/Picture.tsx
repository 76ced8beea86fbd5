import { signal } from '@preact/signals';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import type { VexoAssetManager } from '../../../../vexo/config/VexoAssetManager.ts';

interface Props {
  pictures: VexoAssetManager;
  url: string;
  /** What stands there until the picture is on the device. */
  fallback?: string;
  class?: string;
}

/** In milliseconds. By then, the network may be back. */
const PAUSE = 60_000;

class PictureState extends Owner {
  readonly src = signal<string | undefined>();

  constructor(
    private readonly pictures: VexoAssetManager,
    private readonly url: string,
  ) {
    super();
    if (url) this.bring();
  }

  private async bring(): Promise<void> {
    while (!this.show()) {
      await this.pictures.addAsset(this.url);
      if (!this.show()) await this.pause(PAUSE);
    }
  }

  /** Answers whether it is on the device. */
  private show(): boolean {
    this.src.value = this.pictures.getAsset(this.url);
    return this.src.peek() !== undefined;
  }
}

/** A picture of the servers'. */
export function Picture(props: Props) {
  return <Shown key={props.url} {...props} />;
}

function Shown({ pictures, url, fallback, class: name }: Props) {
  const { src } = useOwned(() => new PictureState(pictures, url));
  // A large one would otherwise come after what moves it into sight.
  return <img class={name} src={src.value ?? fallback} decoding="sync" alt="" />;
}
