import { signal } from '@preact/signals';
import { expect, test, vi } from 'vitest';
import { bound } from './fields.ts';
import { find, frames, show } from './testing/views.tsx';

test('a field isn’t told what the player has written in it, only what others have', async () => {
  const name = signal('Rosa');
  const Field = () => <input data-key="field" {...bound(name)} />;
  await show(<Field />);
  const field = find('field') as HTMLInputElement;
  field.focus();
  field.setSelectionRange(1, 1);
  const write = vi.spyOn(field, 'value', 'set');
  document.execCommand('insertText', false, 'i');
  await frames(2);
  expect([name.value, write.mock.calls]).toEqual(['Riosa', []]);
  name.value = 'Bo';
  await frames(2);
  expect(field.value).toBe('Bo');
});
