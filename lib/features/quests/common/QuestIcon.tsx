import { questIcons } from '../../../../vexo/config/QuestIconsLoader.ts';
import { Picture } from './Picture.tsx';

interface Props {
  url: string;
  /** What stands there until the icon is on the device. */
  fallback: string | undefined;
  class?: string;
}

/** A quest's icon, or the picture of a friend. */
export function QuestIcon(props: Props) {
  return <Picture pictures={questIcons} {...props} />;
}
