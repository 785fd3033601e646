/*
 * Drives the print sheet with a `loadPdf` whose promises stay pending until a test settles them by
 * template name, so the test decides the order of arrival. `open` renders the sheet hidden, checks
 * that nothing is loaded, and only then shows it.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import type { Result } from '@/core/network/result';
import { PrintThumbnails } from './PrintThumbnails';

const entries = [{ name: 'Modern' }, { name: 'Letter' }];

function open() {
  const answers: Record<string, (result: Result<string>) => void> = {};
  // A second request for the same name replaces the first resolver, so `answer` settles the one
  // made last.
  const loadPdf = vi.fn(({ name }: { name: string }) => new Promise<Result<string>>((resolve) => Object.assign(answers, { [name]: resolve })));
  const onItemClicked = vi.fn();
  const sheet = (visibility: boolean) => (
    <PrintThumbnails title="Print" dataSource={entries} loadPdf={loadPdf} onItemClicked={onItemClicked} onPickerClosed={() => {}} visibility={visibility} />
  );
  const { rerender } = render(sheet(false));
  expect(loadPdf).not.toHaveBeenCalled();
  rerender(sheet(true));
  // The async `act` lets the promise chain and the renders it causes finish before the test goes
  // on.
  const answer = (name: string, result: Result<string>) => act(async () => answers[name]?.(result));
  return { loadPdf, onItemClicked, answer, asked: () => loadPdf.mock.calls.map(([{ name }]) => name) };
}

const file = (data: string) => ({ success: true, data, error: null }) as const;
const tap = (id: string) => fireEvent.click(screen.getByTestId(id));

test('what is printed is what the preview shows, however the answers arrive', async () => {
  const { answer, asked, onItemClicked } = open();
  await waitFor(() => expect(asked()).toEqual(['Modern']));
  tap('printAction');
  tap('printTemplate');
  tap('bottomActionsItemAction_Letter');
  // `Letter` is asked for while `Modern` is still pending: only requests for the same template
  // wait for each other.
  await waitFor(() => expect(asked()).toEqual(['Modern', 'Letter']));
  await answer('Modern', file('blob:modern'));
  tap('printAction');
  // Covers both presses so far: one without any file, one after the file of the template no longer
  // chosen had arrived.
  expect(onItemClicked).not.toHaveBeenCalled();
  await answer('Letter', file('blob:letter'));
  expect((await screen.findByTestId('printPreview')).textContent).toContain('Letter');
  tap('printAction');
  expect(onItemClicked.mock.calls).toEqual([[{ name: 'Letter', pdfFilePath: 'blob:letter' }]]);
});

test('a document that could not be printed can be asked for again', async () => {
  const { answer, asked } = open();
  await waitFor(() => expect(asked()).toHaveLength(1));
  await answer('Modern', { success: false, data: null, error: getFallbackErrorMessageByCode(-1) });
  tap('tryAgain');
  // The failure came as a resolved result, not as a rejection, so the next request for the same
  // name, which waits for the former, does start.
  await waitFor(() => expect(asked()).toEqual(['Modern', 'Modern']));
  await answer('Modern', file('blob:modern'));
  await screen.findByTestId('printPreview');
});
