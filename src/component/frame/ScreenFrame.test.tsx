/*
 * Opens a form in a `ScreenFrame` and leaves it by the title bar's back, by the Escape key and by
 * its right button, to check when entered values are asked about first. The form reports to the
 * tests through `left`, `askForCode` and `swipeCloses`.
 */
import { NavigationContext } from '@react-navigation/native';
import { fireEvent, screen } from '@testing-library/react';
import { useContext } from 'react';
import { afterEach, describe, expect, test, vi } from 'vitest';
import { useForm } from '@/component/form/useForm';
import { useCloseScreen } from '@/core/navigation/navigation';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { back, openAmong, readAlert, returnsTo, rightButton, tap, type } from '../../../suite/steps';
import { TextInputView } from '../form/TextInputView';
import { ScreenFrame } from './ScreenFrame';

const left = vi.fn();
const askForCode = vi.fn();
let swipeCloses: boolean | undefined;

/** A form whose code has a question of its own. */
function LanguageScreen() {
  const close = useCloseScreen();
  const navigation = useContext(NavigationContext);
  const form = useForm({ start: { name: 'Rice', code: '' } });
  // This question takes over only once `code` is filled; a changed `name` alone brings the common
  // one.
  useUnsaved(() => form.values.code !== '', askForCode);
  // The options are caught here instead of reaching the navigator, so that a test can read whether
  // a swipe may close the screen.
  vi.spyOn(navigation as object as { setOptions(options: object): void }, 'setOptions').mockImplementation(
    ({ gestureEnabled }: { gestureEnabled?: boolean }) => {
      swipeCloses = gestureEnabled;
    },
  );
  // Given to the frame as `onBack`, it runs only when leaving goes ahead, so `left` counts the
  // exits by back. The right button calls `close` directly and is not counted.
  const leave = () => {
    left();
    close();
  };
  return (
    <ScreenFrame title="Product" onBack={leave} rightButtonTextName="Save" onRightButtonClick={close}>
      <TextInputView {...form.field('name')} wholeTestID="name" />
      <TextInputView {...form.field('code')} wholeTestID="code" />
    </ScreenFrame>
  );
}

async function open() {
  openAmong({ LanguageScreen }, 'LanguageScreen');
  await screen.findByTestId('name');
}

// The tests share these mocks, and their counts would otherwise add up.
afterEach(() => vi.clearAllMocks());

// Every test in this block runs once for each way back, since both must lead through the same
// question.
describe.each([
  ['title bar', () => tap(back)],
  ['device', async () => void fireEvent.keyUp(document.body, { key: 'Escape' })],
])("the %s's back", (_, press) => {
  test('leaves an untouched form at once', async () => {
    await open();
    await press();
    await returnsTo('Home');
    expect([left.mock.calls.length, screen.queryByRole('alertdialog')]).toEqual([1, null]);
  });

  test('asks before it drops what was entered', async () => {
    await open();
    await type('name', 'Basmati');
    expect(swipeCloses).toBe(false);
    await press();
    expect(await readAlert('No')).toContain('discard your changes');
    expect(left).not.toHaveBeenCalled();
    // With its first value typed in again the form counts as untouched, and the swipe is allowed
    // once more.
    await type('name', 'Rice');
    expect(swipeCloses).toBe(true);
    await type('name', 'Wheat');
    await press();
    await readAlert('Yes');
    await returnsTo('Home');
    expect(left).toHaveBeenCalledOnce();
  });

  test("asks the screen's own question in place of the common one", async () => {
    await open();
    await type('name', 'Basmati');
    await type('code', 'B1');
    await press();
    // `name` has changed too, which by itself would have opened the common dialog.
    expect([askForCode.mock.calls.length, screen.queryByRole('alertdialog')]).toEqual([1, null]);
  });
});

test('a screen that closes by itself asks nothing', async () => {
  await open();
  await type('name', 'Basmati');
  // `name` is still changed here, but `close` was called by the screen and not by back.
  await tap(rightButton);
  await returnsTo('Home');
});
