import { signal } from '@preact/signals';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import * as QuestIconsLoader from '../../../../vexo/config/QuestIconsLoader.ts';

interface Props {
  url: string;
  /** What stands there until the icon is on the device. */
  fallback: string | undefined;
  class?: string;
}

class IconState extends Owner {
  readonly src = signal<string | undefined>();

  constructor(url: string) {
    super();
    const show = () => {
      this.src.value = QuestIconsLoader.getIcon(url);
    };
    show();
    if (!this.src.peek()) QuestIconsLoader.downloadIcon(url).then(show);
  }
}

/** A quest's icon, or the picture of a friend. */
export function QuestIcon(props: Props) {
  return <Icon key={props.url} {...props} />;
}

function Icon({ url, fallback, class: name }: Props) {
  const { src } = useOwned(() => new IconState(url));
  return <img class={name} src={src.value ?? fallback} alt="" />;
}
