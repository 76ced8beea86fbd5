import { signal } from '@preact/signals';
import { after } from '../../../../platform/clock.ts';
import * as files from '../../../../platform/files.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { pickPhoto, shrink } from '../../../../platform/photos.ts';
import { uuid } from '../../../../platform/uuid.ts';
import * as Util from '../../../core/Util/index.ts';
import * as HelpCenter from '../HelpCenter.ts';
import * as HelpBot from './HelpBot/index.ts';
import type { HelpMessage } from './records.ts';

/** In pixels: the longest side of a photo, on which a receipt can still be read. */
const LONGEST = 1600;
/** In milliseconds: how long choice and photo take to go, as in their stylesheet. */
const FOLDING = 160;

/** One look at the conversation. */
export class HelpChatScreenState extends Owner {
  /** The player has answered the bot. */
  readonly isAnswered = signal(false);
  /** The photo goes back behind the writing line. */
  readonly isSinking = signal(false);
  /** A photo was picked, and isn't ready yet. Large ones take a cheap phone some seconds. */
  private isPreparing = false;
  private readonly known = new WeakSet<HelpMessage>(HelpBot.helpMessages.peek());

  constructor() {
    super();
    HelpBot.fetchAnswers();
  }

  /** Whether a message has come while the player looks: it then comes in before their eyes. */
  isNew(message: HelpMessage): boolean {
    return !this.known.has(message);
  }

  readonly send = (): void => {
    track('send');
    const text = HelpBot.draft.peek();
    if (!text) Util.showToastMiddle('Please enter a valid message');
    else if (this.mayWrite() && HelpBot.sendHelpMessage(text, HelpBot.attachment.peek())) {
      HelpBot.draft.value = '';
      HelpBot.attachment.value = undefined;
    }
  };

  readonly attach = async (): Promise<void> => {
    track('image');
    if (!this.mayWrite()) return;
    const photo = await pickPhoto();
    this.isPreparing = true;
    const endPatience = after(HelpBot.SLOW, HelpBot.askForPatience);
    try {
      if (!photo) throw new Error('No photo');
      // The phone's own address of it ends with the game.
      const path = `/support/${uuid()}.jpg`;
      await files.large.writeForNow(path, await shrink(photo, LONGEST));
      replaceAttachment(path);
    } catch {
      Util.showToastMiddle('Unable to complete action. Please try again in some time.');
    }
    endPatience();
    this.isPreparing = false;
  };

  readonly detach = async (): Promise<void> => {
    this.isSinking.value = true;
    await this.pause(FOLDING);
    this.isSinking.value = false;
    replaceAttachment();
  };

  private mayWrite(): boolean {
    if (HelpBot.isBotMessagePending()) Util.showToastMiddle('Please choose one of the options above');
    else if (this.isPreparing) HelpBot.askForPatience();
    else return true;
    return false;
  }

  /** The question folds away before an answer comes, and is back when it could not be passed on. */
  readonly choose = async (isHelpful: boolean): Promise<void> => {
    if (this.isAnswered.peek()) return;
    this.isAnswered.value = true;
    await this.pause(FOLDING);
    if (isHelpful) HelpBot.botMessageHelpful();
    else await HelpBot.botMessageNotHelpful();
    this.isAnswered.value = false;
  };

  readonly goBack = (): void => {
    track('back');
    if (!navigation.pop()) HelpCenter.closeHelpCenter();
  };
}

/** The photo before it has not been sent: nobody will see it again. */
function replaceAttachment(path?: string): void {
  const before = HelpBot.attachment.peek();
  if (before) files.large.remove(before);
  HelpBot.attachment.value = path;
}

function track(what: string): void {
  Util.sendTracking('help_center', '', '', 'contact_us', '', what);
}
