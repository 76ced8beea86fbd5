import { expect, test, vi } from 'vitest';
import { ManualTime } from './testing/manualTime.ts';
import { find, show } from './testing/views.tsx';
import { fontsReady, widthOf } from './text.ts';
import { ViewKey } from './ViewKey.ts';

test('texts are measured as they are drawn', async () => {
  await fontsReady();
  const quote = 'The world is a book, and those who do not travel read only one page.';
  const key = new ViewKey('line');
  await show(
    <span ref={key.ref} style="font: 900 23px Lato; white-space: nowrap">
      {quote}
    </span>,
  );
  expect(widthOf(quote, { size: 23, weight: 900 })).toBeCloseTo(find('line').getBoundingClientRect().width, 0);
});

test('a network that never answers for a font keeps nobody from playing', async () => {
  const time = new ManualTime(0);
  const load = vi.spyOn(document.fonts, 'load').mockReturnValue(new Promise(() => {}));
  const ready = vi.fn();
  fontsReady().then(ready);
  await time.advance(10_000);
  expect(ready).toHaveBeenCalled();
  load.mockRestore();
});
