import { expect, test } from 'vitest';
import { find, show } from './testing/views.tsx';
import { type Font, fittingSize, fontsReady, linesIn, widthOf } from './text.ts';
import { ViewKey } from './ViewKey.ts';

const font: Font = { size: 23, weight: 900 };
const quote = 'The world is a book, and those who do not travel read only one page.';

test('texts are measured as they are drawn', async () => {
  await fontsReady();
  const [line, box, fitted] = [new ViewKey('line'), new ViewKey('box'), new ViewKey('fitted')];
  const size = fittingSize(quote, font, 150);
  await show(
    <div style="font: 900 23px/30px Lato">
      <span ref={line.ref} style="white-space: nowrap">
        {quote}
      </span>
      <div ref={box.ref} style="width: 200px">
        {quote}
      </div>
      <span ref={fitted.ref} style={{ fontSize: `${size}px`, whiteSpace: 'nowrap' }}>
        {quote}
      </span>
    </div>,
  );
  expect(widthOf(quote, font)).toBeCloseTo(find('line').getBoundingClientRect().width, 0);
  expect(linesIn(quote, font, 200) * 30).toBe(find('box').offsetHeight);
  expect(find('fitted').getBoundingClientRect().width).toBeLessThanOrEqual(150);
  expect(find('fitted').getBoundingClientRect().width).toBeGreaterThan(145);
  expect(fittingSize('page', font, 150)).toBe(23);
});
