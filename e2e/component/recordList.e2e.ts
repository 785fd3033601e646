/*
 * Walks a product list of more than one page and counts the requests that reach the simulated
 * server. The tests extend one shared way, with or without a failing page, and check that
 * scrolling asks for further pages while a failed page waits for the user.
 */
import { expect } from '@playwright/test';
import { AppModules } from '@/core/constants/AppModules';
import { putAlertsAway } from '../guide/inspect';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

// When the next page is asked for depends on heights, which only a browser has.
const products = signedIn()
  .given(({ multiply }) => multiply('products', 60, (index) => ({ name: `Product ${index}`, productId: `P-9${index}`, active: true })))
  .open('SearchItemPaginationScreen', { type: AppModules.Product });
/**
 * The closing & keeps page=10 and higher from matching.
 */
const secondPage = /^GET v1\/products.*page=1&/;

test('a page that is shorter than the window is followed by the next, and the rest waits for scrolling', async ({ guide }) => {
  const visit = await guide.walk(products);
  await expect(visit.page.getByText('Product 49', { exact: true })).toBeInViewport();
  // The page is filled by now, so a later page must not have been asked for before any scrolling.
  expect(visit.demo.suite.sent(/^GET v1\/products.*page=4&/)).toEqual([]);
  await visit.scroll(Number.POSITIVE_INFINITY);
  expect(visit.demo.suite.sent(/^GET v1\/products.*page=5&/)).toHaveLength(1);
});

test('a page that failed is asked for again by the user, not by the list', async ({ guide }) => {
  const visit = await guide.walk(products.given(({ suite }) => suite.failNext(secondPage, { status: 503 })));
  await putAlertsAway(visit);
  // Scrolling to the end would normally ask for a page. After the failure the count must stay at
  // one until "tryAgain" is tapped.
  await visit.scroll(Number.POSITIVE_INFINITY);
  expect(visit.demo.suite.sent(secondPage)).toHaveLength(1);
  await visit.page.getByTestId('tryAgain').click();
  await expect(visit.page.getByText('Product 49', { exact: true })).toBeInViewport();
});

test('a page that fails at the end of a scrolled list raises one alert', async ({ guide }) => {
  const lastPage = /^GET v1\/products.*page=5&/;
  const visit = await guide.walk(products.given(({ suite }) => suite.failNext(lastPage, { status: 503 })).scroll());
  await putAlertsAway(visit);
  expect(visit.demo.suite.sent(lastPage)).toHaveLength(1);
  await expect(visit.page.getByTestId('tryAgain')).toBeVisible();
});
