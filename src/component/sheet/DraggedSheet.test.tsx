/*
 * Renders a sheet with a list and checks that changed props reach its header and rows, and that
 * only a click which has hardly moved presses a row. The first import evaluates the sheet's body
 * up front, which DraggedSheet itself imports dynamically; the rows are still awaited.
 */
import '@/component/dragged/dragged';
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Touchable } from '@/component/button/Touchable';
import { AppText } from '@/component/text/AppText';
import { DraggedSheet } from './DraggedSheet';

const remove = vi.fn();
const sheet = (rows: string[]) => (
  <DraggedSheet
    snapPoints={['20%', '100%']}
    stop={0}
    onStop={() => {}}
    release={({ distance }) => (distance < -50 ? 1 : 0)}
    header={<AppText>{`Records (${rows.length})`}</AppText>}
    list={{
      rows,
      keyOf: (serial) => serial,
      row: (serial) => (
        <Touchable onPress={() => remove(serial)}>
          <AppText>{serial}</AppText>
        </Touchable>
      ),
    }}
  />
);

test('header and rows follow their owner, and a drag that starts on a row does not press it', async () => {
  const { rerender } = render(sheet(['A-1']));
  await screen.findByText('A-1');
  rerender(sheet(['A-1', 'B-2']));
  screen.getByText('Records (2)');
  const row = await screen.findByText('B-2');
  // Touches the row at one height and clicks at another: 700 to 300 is a drag of 400 pixels, 700
  // to 702 a tap that wavered by 2.
  const press = (from: number, to: number) => {
    fireEvent(row, new MouseEvent('pointerdown', { clientY: from }));
    fireEvent.click(row, { clientY: to, detail: 1 });
  };
  press(700, 300);
  expect(remove).not.toHaveBeenCalled();
  press(700, 702);
  // The mock isn't cleared in between, so one call in total also covers the drag.
  expect(remove).toHaveBeenCalledExactlyOnceWith('B-2');
});
