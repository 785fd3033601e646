/*
 * These tests drive the campaign screens and their presenters against the suite, which records
 * requests and can be told what to answer next. They cover the way from a campaign to its
 * recipients, paging after a failure, and a cached copy that is out of date. Each test begins with
 * a fresh sign-in to the same business, because the ids and totals expected below belong to its
 * data.
 */
import { screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { isAt, opener, shown, tap, topRoute } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { CacheConstants } from '@/core/cache/CacheConstants';
import { CacheManager } from '@/core/cache/CacheManager';
import { campaignScreens } from '../routes';
import { CampaignListScreenPresenter, ViewCampaignListScreenPresenter } from './presenters';

const { suite } = useSuite();
const open = await opener(campaignScreens);

beforeEach(() => signIn(suite, 'india'));

test('only a published campaign opens its recipients, and an unread mail has no day of reading', async () => {
  open('CampaignListScreen');
  // Neither tap may leave the list, hence the check of the route straight afterwards.
  await tap('campaigns_11', 'campaigns_12');
  expect(topRoute()).toBe('CampaignListScreen');
  expect(shown('campaigns_12')).toMatch(/^Ideas for next seasonScheduled/);
  expect(screen.getByTestId('campaigns_10').textContent).toMatch(/^\d\d \w{3} \d{4}Thank you for a good yearNewsletterPublished.* 10\/14$/);

  await tap('campaigns_10');
  await isAt('ViewCampaignListScreen');
  // Place 1 is a mail that was read twice. Place 2 is unread: "Read : " runs straight into "Times
  // opened", which proves that the day is blank.
  const recipients = [...document.querySelectorAll('[data-testid^=tracking_]')].map(({ textContent }) => textContent);
  expect(recipients[1]).toMatch(/@.*Sent : \d\d \w{3} \d{4}Read : \d\d \w{3} \d{4}Times opened : {2}2$/);
  expect(recipients[2]).toMatch(/Read : Times opened : {2}0$/);
});

test.each([
  ['GET v1/crm/campaign', () => new CampaignListScreenPresenter({}).prepare({}), 12],
  ['GET v1/crm/campaign/email-tracking', () => new ViewCampaignListScreenPresenter({}).prepare({ campaignId: 10 }), 14],
])('%s: a page that failed is asked for again, and none beyond the total', async (request, create, total) => {
  const presenter = create();
  // One step at a time: the next may start only when the list no longer waits, or the order of
  // requests would be left to chance.
  const settled = (step: () => void) => {
    step();
    return vi.waitFor(() => expect(presenter.list.get().waiting).toBeUndefined(), 10_000);
  };
  presenter.setOpen(false);
  await settled(presenter.ask);
  suite.failNext(request, { status: 500 });
  // The first scroll fails on page 2, the second gets it, and the third sends nothing because 2 *
  // 10 already covers 12 or 14 rows. That makes the pages 1, 2, 2.
  for (let scrolled = 0; scrolled < 3; scrolled++) await settled(presenter.next);
  expect(suite.sent(request).map(({ path }) => path.match(/\bpage=(\d+)/)?.[1])).toEqual(['1', '2', '2']);
  expect(presenter.list.get().rows).toHaveLength(total);
});

test('deleted campaigns leave the screen, although the copy of last time had them', async () => {
  const copy = { data: [{ id: 99, title: 'Deleted since' }], paginationInfo: { page: 1, totalRecords: 1 } };
  CacheManager.shared().set(CacheConstants.CrmClient.getCampaigns, JSON.stringify(copy));
  // Despite its name, `failNext` serves a successful but empty page here, so campaign 99 of the
  // copy has to give way.
  suite.failNext('GET v1/crm/campaign', { status: 200, body: { data: [], paginationInfo: { page: 1, totalRecords: 0 } } });
  open('CampaignListScreen');
  await waitFor(() => expect(shown('EmptyViewText')).toBe('There are no campaigns yet.'));
});
