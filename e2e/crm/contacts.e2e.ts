/*
 * Brings a person from the device's address book into the CRM and gives it a deal, then checks how
 * long lists of contacts and deals are loaded. The second test makes one page fail on purpose and
 * reads the order of requests from the simulated server.
 */
import { expect } from '@playwright/test';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const back = 'actionsHeaderLeftButtonAction';
/**
 * The same button does different work from screen to screen, such as importing, editing and
 * saving, so the order of the taps gives each its meaning.
 */
const right = 'actionsHeaderRightButtonAction';
/**
 * Shared by both tests, so a step has to return a new way; if it changed this one, the second test
 * would repeat the steps of the first.
 */
const dashboard = signedIn().open('CrmStack');

test('somebody from the address book is found in the list, edited and given a deal; the counts follow', async ({ guide }) => {
  const { page } = await guide.walk(
    dashboard
      .device({ contacts: [{ name: 'Anita Desai', phone: '+91 98470 11122' }] })
      .tap(right, 'Import contacts', 'phoneContacts_0', right, back, 'count_person', 'actionsHeaderRightButton3Action')
      .type('searchBar', 'anita')
      .tap('Anita Desai', right)
      .type('contactEmail', 'anita@mail.example')
      .tap('label', 'Hot Lead', right)
      .do((page) => expect(page.getByTestId('contactHead')).toContainText('Hot Lead'))
      .tap('tab_2', 'Add deal')
      .type('dealName', 'Tea van')
      .do((page) => expect(page.getByTestId('email')).toHaveValue('anita@mail.example'))
      .tap(right)
      .do((page) => expect(page.getByTestId(/^deals_/)).toContainText('Tea van'))
      .tap(back, back),
  );
  await expect(page.getByTestId('count_person')).toContainText('27');
});

// The failure is set just before the deals tab opens, so the first page loads and the second
// fails. Scrolling to the top and down again reaches the end of the list anew, which asks for that
// page again.
test('contacts and their deals come page by page, and a page that failed is asked for again', async ({ guide }) => {
  const { page, demo } = await guide.walk(
    dashboard
      .given(({ multiply }) => multiply('deals', 20, (index) => ({ name: `Refill ${index + 1}`, contact_id: 14 })))
      .tap('count_person')
      .scroll()
      .scroll()
      .do((page) => expect(page.getByText('Sneha Kurian')).toBeAttached())
      .tap('actionsHeaderRightButton2Action', 'Person', 'Tara Joseph')
      .do(async (_, { suite }) => suite.failNext(/^GET v1\/crm\/deals\?.*pageSize=2/, { status: 500 }))
      .tap('tab_2')
      .scroll()
      .do((page) => page.getByTestId('contactDeals').evaluate((list) => list.scrollTo({ top: 0 })))
      .scroll(),
  );
  // Twenty rows for twenty deals: the repeated page has left no gap and no doubles.
  await expect(page.getByTestId(/^deals_/)).toHaveCount(20);
  // In this request pageSize carries the number of the page: 1, then 2, which fails, then 2 again.
  expect(demo.suite.sent(/^GET v1\/crm\/deals\?/).map(({ path }) => path.match(/pageSize=(\d)/)?.[1])).toEqual(['1', '2', '2']);
});
