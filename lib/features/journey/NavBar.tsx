import { moves } from '../../../platform/motion/moves.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import { useOwned } from '../../../platform/Owner.ts';
import type { Ref } from '../../../platform/refs.ts';
import type { ViewKey } from '../../../platform/ViewKey.ts';
import { Vector } from '../../../platform/vector/Vector.tsx';
import * as GameUIController from '../../game/GameUIController.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { AnimatedButton } from '../../widgets/AnimatedButton.tsx';
import look from '../../widgets/look.module.css';
import css from './NavBar.module.css';
import { NavBarState, type Tab, tabs } from './NavBarState.ts';

interface Props {
  /** The tab of the screen that it stands on: 0 the daily challenge, 1 home, 2 the collection. */
  selectedIndex: 0 | 1 | 2;
  /** The collection's icon, for what flies there or points at it. */
  collectionButtonKey?: ViewKey;
  /** Called when the player leaves for another tab. */
  onLeave?: () => void;
  /** Lets it come and go with the rest of its page. */
  fade?: Ref;
}

/** The three tabs at the lower edge of the screens that the player comes back to. */
export function NavBar({ selectedIndex, onLeave, collectionButtonKey, fade }: Props) {
  const route = navigation.useRoute();
  const state = useOwned(() => new NavBarState(selectedIndex, route));
  const open = (index: number) => {
    if (index === selectedIndex) return;
    onLeave?.();
    state.open(index);
  };
  return (
    <nav class={css.bar} ref={fade}>
      {tabs.map((tab, index) => (
        <AnimatedButton
          key={tab.label}
          name={tab.trackingName}
          class={css.tab}
          isEnabled={false}
          onTap={() => open(index)}
        >
          <NavBarItem
            tab={tab}
            isSelected={index === selectedIndex}
            iconKey={index === 2 ? collectionButtonKey : undefined}
            raised={() => state.raised(index)}
          />
        </AnimatedButton>
      ))}
    </nav>
  );
}

interface ItemProps {
  tab: Tab;
  isSelected: boolean;
  iconKey?: ViewKey;
  raised: () => number;
}

function NavBarItem({ tab, isSelected, iconKey, raised }: ItemProps) {
  const sunk = (units: number) => `translateY(calc(${(1 - raised()) * units} * var(--h)))`;
  return (
    <>
      {isSelected && <span class={css.gold} ref={moves({ transform: () => sunk(20) })} />}
      <span class={css.icon} ref={moves({ transform: () => sunk(28) })}>
        <img src={QVThemes.url(tab.icon)} alt="" ref={iconKey?.ref} />
        <Badge tab={tab} />
      </span>
      <span class={css.label} ref={moves({ opacity: raised })}>
        {tab.label}
      </span>
    </>
  );
}

function Badge({ tab }: { tab: Tab }) {
  if (tab.shouldShowNewTag()) {
    return <Vector class={css.new} name="new_tag" animation={GameUIController.getNewTagAnimation()} />;
  }
  return tab.shouldShowDotNotif() ? <i class={`${look.dot} ${css.dot}`} /> : null;
}
