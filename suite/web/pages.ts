/*
 * Serves small HTML pages in place of the suite's web applications. Two of them are open to
 * anybody; every other path needs a session, found through the cookie `x-access-token`, and leads
 * to the sign-in page without one. A signed-in page is drawn by `signedIn` from the caller's
 * memberships and the two tables below, then wrapped by `page` with style and script. Its buttons
 * carry their message for the app in `data-message`.
 */
import { Hono } from 'hono';
import { getCookie } from 'hono/cookie';
import { html, raw } from 'hono/html';
import type { HtmlEscapedString } from 'hono/utils/html';
import type { Engines } from '../engines/engines';
import type { Caller } from '../engines/session';
import { script } from './script';
import { style } from './style';

/** What a page can ask of the app around it, and how its button reads. */
const actions = {
  APP_BARCODE_SCANNER: 'Scan a product',
  DOC_BARCODE_SCANNER: 'Scan for a document',
  SCANNER: 'Scan a business card',
  ATTENDANCE: 'Attendance',
  CYCLE_COUNT: 'Count stock',
  MRP: 'Manufacturing',
  'MOBILE_PRINT:{"rowType":"INVOICE","salesInvoiceCode":"SI-0042","contactDto":{"documentSequenceCode":"C-0007"}}': 'Print invoice SI-0042',
  APP_SETTINGS: 'App settings',
  HOME: 'Leave this page',
};

/**
 * Paths below `/web/` with their titles, in the order of the navigation. They are compared
 * exactly, so the slash at the end of 'people/' counts.
 */
const pages = {
  'mrp/tablet-dashboard': 'Dashboard',
  'books/quotes': 'Quotes',
  'books/sales-orders': 'Sales orders',
  'books/invoices': 'Invoices',
  'books/purchase-orders': 'Purchase orders',
  'books/bills': 'Bills',
  'books/products': 'Products',
  'books/contacts': 'Contacts',
  'books/warehouse': 'Warehouses',
  'books/pps/pick-pack-ship': 'Pick, pack and ship',
  'books/stock-management/stock-transfer': 'Stock transfer',
  'books/stock-management/stock-adjustment': 'Stock adjustment',
  'books/accounting/coa': 'Chart of accounts',
  'books/accounting/journal-entry': 'Journal entries',
  'books/accounting/expense': 'Expenses',
  'books/accounting/deposit': 'Deposits',
  'books/reports/profitandloss': 'Profit and loss',
  'books/reports/balancesheet': 'Balance sheet',
  'mrp/workorder': 'Work orders',
  'people/': 'People',
  'crm/': 'CRM',
};

/**
 * The full address, for redirects and links. The route below is registered without `/web`, where
 * this site is mounted.
 */
const signInPage = '/web/books/auth/signin';

/** The suite's web applications, as far as the app shows them: who is signed in comes from the cookies that the app sets. */
export function webPages({ sessions, organisations }: Engines) {
  const site = new Hono();

  site.get('/site', (c) =>
    c.html(
      page('Zelkora', html`<main class="card"><h1>Run your business, from anywhere</h1><p>Sales, purchases, stock, people and books in one place.</p></main>`),
    ),
  );

  site.get('/books/auth/signin', (c) =>
    c.html(page('Sign in', html`<main class="card"><h1>You are signed out</h1><p>Sign in to the app to see this page.</p></main>`)),
  );

  // Has to come last: routes are tried in the order they are registered, and ahead of the sign-in
  // page this one would redirect it to itself for ever.
  site.get('*', (c) => {
    const caller = sessions.holderOf(getCookie(c, 'x-access-token'));
    const path = c.req.path.replace('/web/', '');
    // The page that was asked for goes along: `/web/books/bills` leads to
    // `?redirectUrl=%2Fweb%2Fbooks%2Fbills`. Its own query is left out.
    if (!caller) return c.redirect(`${signInPage}?redirectUrl=${encodeURIComponent(c.req.path)}`);
    const title = (pages as Record<string, string>)[path] ?? nameOf(path);
    return c.html(page(title, signedIn(title, path, caller)));
  });

  // The handler above can use this although it is defined later, because it runs only once a
  // request comes in.
  const signedIn = (title: string, path: string, { person, tenantId }: Caller) => {
    const memberships = person.memberships.map((membership) => organisations.get(membership.tenantId));
    // Somebody without memberships, or whose session names none of them, still gets a page.
    const current = memberships.find(({ id }) => id === tenantId)?.name ?? 'No organisation yet';
    // `html` escapes what is put in, which keeps the quotes in the MOBILE_PRINT message from
    // ending its attribute. `raw` is used for fixed attributes only. The test id is the message up
    // to its first colon, so that one is found as `MOBILE_PRINT`.
    return html`<header>
        <div><strong data-testid="organisation">${current}</strong><span data-testid="person">${person.firstName} ${person.lastName}</span></div>
        <a href="${signInPage}?redirectUrl=${encodeURIComponent(`/web/${path}`)}" data-testid="signIn">Sign out</a>
      </header>
      <div class="columns">
        <nav>
          ${Object.entries(pages).map(([address, name]) => html`<a href="/web/${address}" ${raw(address === path ? 'aria-current="page"' : '')}>${name}</a>`)}
        </nav>
        <main>
          <h1>${title}</h1>
          <section class="card">
            <h2>On this device</h2>
            <div class="buttons">
              ${Object.entries(actions).map(([message, label]) => html`<button data-message="${message}" data-testid="${message.split(':')[0]}">${label}</button>`)}
            </div>
          </section>
          <section class="card">
            <h2>Organisations</h2>
            <div class="buttons">
              ${memberships.map(
                ({ id, name }) =>
                  html`<button data-message="SWITCH_TENANT:${id}" data-testid="SWITCH_TENANT_${id}" ${raw(id === tenantId ? 'disabled' : '')}>${name}</button>`,
              )}
            </div>
          </section>
          <section class="card">
            <h2>Received from the app</h2>
            <pre data-testid="received">Nothing yet</pre>
          </section>
        </main>
      </div>`;
  };

  return site;
}

/**
 * Makes a title from the last part of a path that isn't listed: 'books/credit-notes/' gives
 * 'Credit notes'. Empty parts are dropped, so a slash at the end does no harm.
 */
function nameOf(path: string) {
  const words = path.split('/').filter(Boolean).pop()?.replaceAll('-', ' ') ?? 'Zelkora';
  return words.charAt(0).toUpperCase() + words.slice(1);
}

/**
 * The title is escaped, and `content` goes in as it is because it was made by `html`. Style and
 * script need `raw`, or their quotes and angle brackets would be escaped and they would break.
 */
function page(title: string, content: HtmlEscapedString | Promise<HtmlEscapedString>) {
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title}</title>
        <style>
          ${raw(style)}
        </style>
      </head>
      <body>
        ${content}
        <script>
          ${raw(script)}
        </script>
      </body>
    </html>`;
}
