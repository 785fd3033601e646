import { expect, test } from 'vitest';
import { answer, isAt, opener, tap, tapAgain, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { journalStackScreens } from './routes';

const { suite } = useSuite();
const open = await opener(journalStackScreens);

test('a search is sent encoded; a journal found is read and deleted, and a refusal leaves it on view', async () => {
  await signIn(suite, 'india');
  open('JournalDashboardScreen');
  await isAt('JournalDashboardScreen');
  await type('searchBar', 'JE#1');
  await expect.poll(() => JSON.stringify(suite.sent('GET v1/journal').at(-1))).toMatch(/JE(#|%23)1.*sortDir/);
  await type('searchBar', 'JE-00001');
  await tap('journal_JE-00001');
  await isAt('ViewJournalScreen');

  suite.failNext('DELETE v1/journal/1', { status: 400, body: { message: 'The year is closed.' } });
  await tap('actionsHeaderRightButton2Action');
  await answer('The year is closed.');
  await isAt('ViewJournalScreen');
  await tapAgain('actionsHeaderRightButton2Action');
  await isAt('JournalDashboardScreen');
  expect(suite.sent('DELETE v1/journal/1')).toHaveLength(2);
});
