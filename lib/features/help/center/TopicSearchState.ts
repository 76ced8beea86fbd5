import { signal } from '@preact/signals';
import * as frame from '../../../../platform/frame.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as Util from '../../../core/Util/index.ts';
import * as HelpCenterFlow from './HelpCenterFlow.ts';

/** The search over all that the help centre can say. */
export class TopicSearchState extends Owner {
  readonly field = new ViewKey('searchField');
  readonly isOpen = signal(false);
  readonly query = signal('');
  /** The player wants to see what there is, however little they have typed. */
  readonly isSubmitted = signal(false);

  constructor() {
    super();
    this.own(
      navigation.onBack(() => {
        if (!this.isOpen.peek()) return 'pass';
        this.leave();
      }),
    );
  }

  /** An iPhone opens its keyboard only at once, for a field that is there already. */
  readonly open = (): void => {
    this.isOpen.value = true;
    this.field.element.peek()?.focus({ preventScroll: true });
  };

  readonly type = (query: string): void => {
    this.query.value = query;
    this.isSubmitted.value = false;
  };

  readonly submit = (): void => {
    this.isSubmitted.value = true;
    frame.hideKeyboard();
  };

  readonly clear = (): void => {
    this.type('');
    this.field.element.peek()?.focus({ preventScroll: true });
  };

  readonly leave = (): void => {
    Util.sendTracking('help_center', '', '', '', '', 'back');
    this.close();
  };

  readonly choose = (title: string): void => {
    this.close();
    HelpCenterFlow.handleItemClick(title);
  };

  private close(): void {
    frame.hideKeyboard();
    this.isOpen.value = false;
    this.type('');
  }
}
