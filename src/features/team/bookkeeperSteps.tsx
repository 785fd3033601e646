/*
 * Steps that tests share to drive the lists in the rendered app. A test opens a list first, then
 * finds rows by name, taps inside them, waits for loading to end and answers alerts.
 */
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { expect } from 'vitest';
import type { DemoPersonName } from '@/../suite/demo/demo';
import type { Suite } from '@/../suite/suite';
import { signIn } from '@/../suite/testing';
import { App } from '@/App';
import { strings, type TextKey } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { goHome, tapText } from '@/features/organisation/saveTenant/formSteps';
import type { BookKeeperListType } from './data/bookKeeperRecords';

// For tests: a firm's lists as a user goes through them, in the whole app.

export async function openList(suite: Suite, listType: BookKeeperListType, person: DemoPersonName = 'bookkeeper') {
  // The session must exist before the app renders, and the route is opened only once home is
  // reached.
  await signIn(suite, person);
  render(<App />);
  await goHome();
  act(() => openRoute('BookKeeperNavigator', { listType }));
  await screen.findByText(listType === 'TEAM' ? 'Priya Raman' : 'Maya Brooks');
}

/**
 * Takes the last match for the name, then climbs to the nearest test id with an underscore, such
 * as team_7.
 */
export const rowOf = async (name: string) => (await screen.findAllByText(name)).at(-1)?.closest('[data-testid*="_"]') as HTMLElement;
export const tapIn = async (name: string, id: string) => void fireEvent.click(within(await rowOf(name)).getByTestId(id));
export const settled = () => waitFor(() => expect(screen.queryAllByRole('progressbar')).toEqual([]));

/** Puts away the alert that says this. */
export async function confirm(text: TextKey | { said: string }) {
  // A plain string is a text key and gets translated; an object holds the literal words.
  expect((await screen.findByRole('alertdialog')).textContent).toContain(typeof text === 'string' ? strings(text as 'ok') : text.said);
  await tapText('OK');
}
