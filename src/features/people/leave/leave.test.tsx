import { screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { answer, back, choice, comesToShow, goOffline, isAt, opener, rightButton, tap } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { ELeavesRepository } from '../data/ELeavesRepository';
import { peopleScreens } from '../routes';

const { suite } = useSuite();
const open = await opener(peopleScreens);

test("a manager approves a request, which leaves the list, the banner's count and the manager's own list alone", async () => {
  await signIn(suite, 'manager');
  open('EleavesDashboard');
  await comesToShow('requestCount', '4');
  expect(suite.sent(/module=applications/)).toHaveLength(1);
  await tap('approveLeavesAction', 'Jose Mathew', 'leaveApprove');
  await waitFor(() => expect(screen.queryByText('Jose Mathew')).toBeNull());
  await tap(back);
  await comesToShow('requestCount', '3');

  goOffline();
  const onCached = vi.fn();
  await new ELeavesRepository().getLeavesList('applications', 1, 'pending', onCached);
  await new ELeavesRepository().getLeavesList('requests', 1, 'pending', onCached);
  await waitFor(() => expect(onCached).toHaveBeenCalledOnce());
});

test('a failure on the dashboard changes no figure', async () => {
  await signIn(suite, 'india');
  suite.failNext(/module=requests/, { status: 500, body: { message: 'Down' } });
  open('EleavesDashboard');
  await answer('Down');
  await waitFor(() => expect(screen.getByTestId('leaveDashboardTile_2').textContent).toContain('3 days'));
});

test('an edit counts its own days as free, and is saved only once the holidays are there', async () => {
  await signIn(suite, 'employee');
  const { data } = await new ELeavesRepository().getApplicationList('pending', 1, 10, 'applications');
  const callbackRefresh = vi.fn();
  suite.failNext(/tenants\/holidays/, { status: 500, body: { message: 'Down' } });
  open('CreateLeaveScreen', { initialData: data?.find(({ duration }) => duration === 3), callbackRefresh });
  await answer('Down');
  await isAt('CreateLeaveScreen');
  await tap('leaveTypeIdSelectTextAction');
  expect(screen.getByTestId(choice('Earned Leave')).textContent).toBe('Earned Leave18');
  await tap('pickerCloseClicked_BottomActionView', rightButton);
  await waitFor(() => expect(callbackRefresh).toHaveBeenCalledOnce());
  expect(suite.sent(/tenants\/holidays/)).toHaveLength(2);
  expect(suite.sent(/^PUT v1\/eleave/).map(({ body }) => body)).toMatchObject([{ duration: 3, status: 'pending' }]);
});
