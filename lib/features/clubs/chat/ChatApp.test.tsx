import { expect, test } from 'vitest';
import * as navigation from '../../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../../platform/testing/views.tsx';
import * as ChatController from '../ChatController.ts';
import { showClub } from '../testing/showClub.tsx';

test('the app opens all conversations; in that with the club the player can go on', async () => {
  const { settle, told, write } = await showClub();
  write('Bo', 'Good morning');
  write('Cy', 'sys:gift:give:team/normal_hint/Cy/9/Bo');
  await navigation.preload('ChatApp', 'ChatScreen');
  ChatController.handleNativeCall({ action: 'open' });
  await frames(2);
  expect(find('conversation_t_7').textContent).toMatch(/^Night Owls.*Good morning$/);
  await tap(find('conversation_t_7'));
  await settle();
  const field = find('messageField');
  await tap(field);
  document.execCommand('insertText', false, 'Hello');
  ChatController.makePresenceUnavailable();
  await tap(find('sendButton'));
  expect([told('sendMessageToGroup'), (field as HTMLInputElement).value]).toEqual([[], 'Hello']);
});
