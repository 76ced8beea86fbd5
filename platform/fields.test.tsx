import { signal } from '@preact/signals';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { bound, closeKeyboard } from './fields.ts';
import { find, frames, show, tap } from './testing/views.tsx';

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

test('a touch or a click beside a field ends the writing, and one in it doesn’t', async () => {
  await show(
    <div data-key="around" ref={closeKeyboard} style={{ height: '300px' }}>
      <input data-key="field" />
    </div>,
  );
  const field = find('field');
  const leave = vi.fn();
  field.addEventListener('blur', leave);
  await userEvent.click(field);
  await tap(field);
  expect([document.activeElement, leave.mock.calls.length]).toEqual([field, 0]);
  await tap(find('around'));
  expect(document.activeElement).toBe(document.body);
});
