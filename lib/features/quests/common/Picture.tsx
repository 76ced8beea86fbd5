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

class PictureState extends Owner {
  readonly src = signal<string | undefined>();

  constructor(pictures: VexoAssetManager, url: string) {
    super();
    const show = () => {
      this.src.value = pictures.getAsset(url);
    };
    show();
    if (url && !this.src.peek()) pictures.addAsset(url).then(show);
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
