import { signal } from '@preact/signals';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { wishes } from '../../../../wire/support.ts';
import * as User from '../../../core/identity/User/index.ts';
import * as Util from '../../../core/Util/index.ts';
import { resetPrivacyRequestPending } from '../data/requests.ts';
import * as HelpCenter from '../HelpCenter.ts';
import { myData } from '../MyDataApp.ts';
import { replacePage } from '../pages.ts';
import * as HelpBot from './HelpBot/index.ts';

/** What somebody who has asked for their data is here for. */
function getWish(): string {
  if (myData.isRetrievalRequestPendingToBeSent) return wishes.copy;
  return myData.isDeletionRequestPendingToBeSent ? wishes.deletion : '';
}

export class HelpBotPageState extends Owner {
  readonly email = signal(User.getChosenEmail());
  readonly name = signal(User.getChosenName());
  readonly message = signal(getWish());
  /** After a first try, each field shows whether it may stay as it is. */
  private readonly isTried = signal(false);
  private readonly hasFault = {
    email: () => !Util.isValidEmail(this.email.value),
    name: () => !this.name.value,
    message: () => !this.message.value,
  };

  constructor() {
    super();
    this.own(
      navigation.onBack(() => {
        resetPrivacyRequestPending();
        return 'pass';
      }),
    );
  }

  isWrong(field: keyof typeof this.hasFault): boolean {
    return this.isTried.value && this.hasFault[field]();
  }

  readonly send = (): void => {
    Util.sendTracking('help_center', '', '', 'contact_us', '', 'send');
    const [email, name, message] = [this.email.peek(), this.name.peek(), this.message.peek()];
    this.isTried.value = true;
    if (Object.values(this.hasFault).some((isWrong) => isWrong())) {
      Util.showToastMiddle('Please provide correct information in the email, name and feedback fields');
    } else if (HelpBot.sendRequestToBot(message, email, name)) replacePage('/helpChatScreen');
  };

  readonly goBack = (): void => {
    resetPrivacyRequestPending();
    if (!navigation.pop()) HelpCenter.closeHelpCenter();
  };

  /** Without a ticket, nothing that the player wanted to have done is done. */
  readonly giveUp = (): void => {
    resetPrivacyRequestPending();
  };
}
