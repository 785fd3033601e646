/*
 * Submits a small form by the Enter key to see in which order faults are looked for, how they are
 * shown and when the values go out. The checks of `name` and `city` come first, then the `tax`
 * section, then `note`; `send` is called only when none of them objects. The last test drives the
 * hook without a view, to tell values that were filled in from those the user changed.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { type Ref, useImperativeHandle } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { AlertHost, closeAlerts } from '@/platform/alert.web';
import type { FormDesign } from './FormModel';
import { FormScroll } from './FormScroll';
import { TextInputView } from './TextInputView';
import { required, section, useForm } from './useForm';

/**
 * Draws nothing and gives the form only `validateAndGet`. An answer of undefined holds the submit
 * back, while 0 is a result like any other.
 */
function Tax({ ref, answer }: { ref?: Ref<{ validateAndGet(): Promise<number | undefined> }>; answer(): number | undefined }) {
  useImperativeHandle(ref, () => ({ validateAndGet: async () => answer() }));
  return null;
}

function open(faults?: FormDesign<object, object>['faults']) {
  // Its promise never settles, so the form stays in the middle of sending and a further submit can
  // be tried.
  const send = vi.fn((..._: unknown[]) => new Promise(() => {}));
  const taxRate = vi.fn<() => number | undefined>();
  function Screen() {
    const form = useForm({
      start: { name: '', city: '', note: '', lines: [1] },
      checks: { name: required('No name'), city: required('No city'), note: (note, { lines }) => note.length > lines.length && 'Too long' },
      sections: { tax: section<number>({ before: 'note' }), hidden: section<string>() },
      faults,
      send: (values, { tax, hidden }) => send(values.name, tax, hidden),
    });
    return (
      <FormScroll form={form}>
        <TextInputView {...form.field('name')} wholeTestID="name" onSubmitEditing={form.submit} isSingleLine />
        <TextInputView {...form.field('city')} wholeTestID="city" />
        <Tax {...form.section('tax')} answer={taxRate} />
        <TextInputView {...form.field('note')} wholeTestID="note" />
        <AlertHost />
      </FormScroll>
    );
  }
  render(<Screen />);
  return { send, taxRate };
}

const type = (id: string, value: string) => fireEvent.change(screen.getByTestId(id), { target: { value } });
/**
 * Checks run asynchronously, so the awaited `act` lets them finish before anything is expected.
 */
const submit = () => act(async () => void fireEvent.keyDown(screen.getByTestId('name'), { key: 'Enter' }));
/**
 * Finds messages by the "Error" that `TextInputView` puts behind a field's test id.
 */
const messages = () => screen.queryAllByTestId(/Error$/).map((message) => message.textContent);

afterEach(() => act(closeAlerts));

test.each([
  ['fields', ['No name', 'No city'], undefined],
  ['first', ['No name'], undefined],
  ['alert', [], 'ErrorNo nameOK'],
] as const)('faults shown as "%s"', async (faults, atFields, alert) => {
  const { send, taxRate } = open(faults);
  await submit();
  expect([messages(), screen.queryByRole('alertdialog')?.textContent]).toEqual([atFields, alert]);
  // The section stands behind the two failing fields, so it isn't asked.
  expect(taxRate).not.toHaveBeenCalled();
  expect(send).not.toHaveBeenCalled();
  // Typing takes the message away at once, without another submit.
  type('name', 'Ann');
  expect(messages()).not.toContain('No name');
});

test('a section has its turn among the checks, and the form is sent once', async () => {
  const { send, taxRate } = open();
  type('name', 'Ann');
  type('city', 'Pune');
  type('note', 'long');
  await submit();
  // `tax` has answered undefined, so `note` isn't checked yet, though its 4 characters exceed the
  // 1 line.
  expect(messages()).toEqual([]);
  taxRate.mockReturnValue(0);
  await submit();
  expect(messages()).toEqual(['Too long']);
  type('note', '');
  await submit();
  await submit();
  // Two submits make one call. `hidden` is undefined because that section is never drawn.
  expect(send.mock.calls).toEqual([['Ann', 0, undefined]]);
});

test('an answer fills only what the user has not touched, and is no change', () => {
  const { result } = renderHook(() => useForm({ start: { name: '', unit: '', marks: undefined as string[] | undefined }, send() {} }));
  act(() => result.current.fill({ unit: 'kg' }));
  expect(result.current.isChanged()).toBe(false);
  act(() => result.current.change({ name: 'Rice' }));
  act(() => result.current.fill({ name: 'Default', unit: 'bag' }));
  // "Rice" was the user's and stays; "kg" had only been filled in, so "bag" replaces it.
  expect([result.current.values, result.current.isChanged()]).toEqual([{ name: 'Rice', unit: 'bag' }, true]);
  act(() => result.current.change({ name: '', marks: [] }));
  // An empty list where there was undefined counts as no change, and neither does a text put back
  // to its start.
  expect(result.current.isChanged()).toBe(false);
});
