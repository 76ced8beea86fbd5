import * as HelpCenter from '../HelpCenter.ts';
import { AskPage, Press } from '../pieces.tsx';

/** For an app that wants to say so by itself: the game shows the conversation instead. */
export function HelpBotDone() {
  return (
    <AskPage title="Message Received" picture="envelope.png">
      <p>We have received your message. We will get back to you shortly.</p>
      <Press name="done" onTap={HelpCenter.closeHelpCenter}>
        I'm Done
      </Press>
    </AskPage>
  );
}
