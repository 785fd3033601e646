/*
 * Checks which words a user ends up reading in an alert, by calling the error helpers and looking
 * for the text in a rendered `AlertHost`. The stored language code decides whether a message goes
 * through the translation service, while `setLocal` chooses the app's own strings, so tests set
 * one or both before they show anything. The suite answers the translation requests, can be told
 * to fail the next one, and keeps what was sent for later counting.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { beforeAll, expect, test, vi } from 'vitest';
import { useSuite } from '@/../suite/testing';
import { setLocal, strings } from '@/core/localisation/strings';
import { PreferenceKeys } from '@/core/session/storedSession';
import { AlertHost, alert } from '@/platform/alert';
import { preferences } from '@/platform/preferences';
import { getFallbackErrorMessageByCode, NETWORK_NOT_AVAILABLE, PERMISSION_NOT_GRANTED } from './BaseException';
import { conflict } from './conflicts';
import { displayError, showAlertDialog, showApiError } from './showErrors';
import { translate } from './translate';

const { suite } = useSuite();
// On a busy machine the first request of all can take longer than the app waits for a translation.
beforeAll(() => translate('Hello', 'fr').catch(() => {}));

// The suite translates by adding the language in brackets, so "[fr]" proves that the service was
// used. For an empty message `showTranslated` takes the general sentence first and has that
// translated.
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
  // Makes `translate` reject, upon which `inUsersWords` falls back to the untranslated message.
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
  // Escape must leave the question open: the buttons are looked up only after it.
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

test('what the app says itself is told in its words, without the translation service', async () => {
  await preferences.set(PreferenceKeys.LANGUAGE_CODE, 'de');
  await setLocal('de');
  render(<AlertHost />);
  const left = conflict(strings('beyond_rest', { document: 'S-0001', left: 'Film: 1' })).error;
  // The third text merely contains one of the app's strings, after "Film: 2" and a blank line, yet
  // must still count as the app's own.
  const own = [strings('no_answer_came'), left.message, `Film: 2\n\n${strings('source_changed_draft')}`];
  const codes = [-1, 400, 404, 408, 503, NETWORK_NOT_AVAILABLE, PERMISSION_NOT_GRANTED];
  for (const message of [...own, ...codes.map((code) => getFallbackErrorMessageByCode(code).message)]) {
    showApiError('Achtung', message);
    expect((await screen.findByRole('alertdialog')).textContent).toContain(message);
    // Closes each alert before the next is shown, since `findByRole` fails when it finds two
    // dialogs.
    fireEvent.click(screen.getByRole('button', { name: 'OK' }));
  }
  expect(suite.sent(/translate/)).toEqual([]);
  await setLocal('en');
});
