import { fireEvent, render, screen } from '@testing-library/react';
import { beforeAll, expect, test, vi } from 'vitest';
import { useSuite } from '@/../suite/testing';
import { setLocal, strings } from '@/core/localisation/strings';
import { PreferenceKeys } from '@/core/session/storedSession';
import { AlertHost, alert } from '@/platform/alert';
import { preferences } from '@/platform/preferences';
import { getFallbackErrorMessageByCode, NETWORK_NOT_AVAILABLE, noAnswerCame } from './BaseException';
import { conflict } from './conflicts';
import { displayError, showAlertDialog, showApiError } from './showErrors';
import { translate } from './translate';

const { suite } = useSuite();
// On a busy machine the first request of all can take longer than the app waits for a translation.
beforeAll(() => translate('Hello', 'fr').catch(() => {}));

test.each([
  ['fr', 'The note is too long.', 'The note is too long. [fr]'],
  ['fr', '', 'Something went wrong, Please try this again. [fr]'],
  ['en_UK', 'The note is too long.', 'The note is too long.'],
  ['en', 'The note is too long.', 'The note is too long.'],
])('in the language %s "%s" reads "%s"', async (language, message, shown) => {
  await preferences.set(PreferenceKeys.LANGUAGE_CODE, language);
  render(<AlertHost />);
  displayError({ title: 'Error', message });
  expect(await screen.findByText(shown)).toBeTruthy();
});

test('an error that cannot be translated is shown as it is', async () => {
  await preferences.set(PreferenceKeys.LANGUAGE_CODE, 'de');
  suite.failNext('translate', 'none');
  render(<AlertHost />);
  showApiError('Error', 'The note is too long.');
  expect(await screen.findByText('The note is too long.')).toBeTruthy();
});

test('a question stays until it is answered, with the refusal first', async () => {
  const [yes, no] = [vi.fn(), vi.fn()];
  render(<AlertHost />);
  showAlertDialog('Delete', 'Delete this note?', 'Yes', 'No', yes, no);
  await screen.findByText('Delete this note?');
  fireEvent.keyUp(document, { key: 'Escape' });
  expect(screen.getAllByRole('button').map(({ textContent }) => textContent)).toEqual(['No', 'Yes']);
  fireEvent.click(screen.getByText('Yes'));
  expect(screen.queryByText('Delete this note?')).toBeNull();
  expect([yes.mock.calls.length, no.mock.calls.length]).toEqual([1, 0]);
});

test('what shows without a connection speaks the language of the app, and so does the button', async () => {
  await setLocal('ta');
  render(<AlertHost />);
  alert('கவனிக்கவும்', getFallbackErrorMessageByCode(NETWORK_NOT_AVAILABLE).message);
  expect(await screen.findByText('இணைய இணைப்பு இல்லை')).toBeTruthy();
  expect(screen.getByRole('button', { name: 'சரி' })).toBeTruthy();
  await setLocal('en');
});

test('a lost answer and a conflict are told in the words of the app, without the translation service', async () => {
  await preferences.set(PreferenceKeys.LANGUAGE_CODE, 'de');
  await setLocal('de');
  render(<AlertHost />);
  const { title, message } = getFallbackErrorMessageByCode(-1, undefined, noAnswerCame);
  showApiError(title, message);
  expect(await screen.findByText(/^Es kam keine Antwort/)).toBeTruthy();
  fireEvent.click(screen.getByRole('button'));
  const { error } = conflict(strings('beyond_rest', { document: 'S-0001', left: 'Film: 1' }));
  displayError(error ?? {});
  expect(await screen.findByText(/S-0001.*Film: 1/s)).toBeTruthy();
  expect(suite.sent(/translate/)).toEqual([]);
  await setLocal('en');
});
