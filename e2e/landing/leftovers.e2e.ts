/*
 * Looks for anything that the screens still show of a former organisation or user. For each change
 * and each area, a phone that starts out in the new state is toured to learn what is expected. A
 * second phone is toured as the first user, goes through the change and is toured again, offline
 * and online. Each screen is read into plain data, so that two tours can be compared as a whole.
 */
import { expect, type Page } from '@playwright/test';
import { AppModules } from '@/core/constants/AppModules';
import { demoPassword, people } from '../../suite/demo/demo';
import type { Demo } from '../guide/Demo';
import { putAlertsAway } from '../guide/inspect';
import { test } from '../guide/test';
import type { Visit } from '../guide/Visit';
import { signedIn, type Way } from '../guide/way';

const home = signedIn();

/** The first screens of the features, with their rows, pictures, amounts and the buttons that rights allow; and the forms, with what they start with. */
const screens = {
  'selling and buying': [
    home.open('ContactsStack'),
    home.open('ContactFormScreen'),
    home.open('ProductStack'),
    home.open('ProductDetailScreen', { viewType: 'CREATE' }),
    home.open('QuotationDashBoardScreenNew'),
    home.open('InvoiceDashBoardScreenNew'),
    home.open('PurchaseInvoiceDashBoardScreen'),
    home.open('PurchaseOrderDashBoardScreen'),
    home.open('AllQuotationsScreen'),
    home.open('AllSalesOrderScreen'),
    home.open('AllInvoicesScreen'),
    home.open('AllPurchaseOrdersScreen'),
    home.open('AllPurchaseInvoicesScreen'),
    home.open('AddDocumentScreen', { type: AppModules.SalesInvoice }),
    home.open('CrmStack'),
  ],
  'money and goods': [
    home.open('AllExpenses'),
    home.open('AllDeposits'),
    home.open('CreditDebitNoteStack', { type: 'SALES' }),
    home.open('OBContactsScreen'),
    home.open('COAStack'),
    home.open('JEStack'),
    home.open('ProfitAndLossScreen'),
    home.open('BalanceSheetScreen'),
    home.open('TrialBalanceScreen'),
    home.open('FinancialYearLogStack'),
    home.open('FixedAssetsMainScreen'),
    home.open('WarehouseListScreen'),
    home.open('StockManagementList', { moduleName: 'STOCK_ADJUSTMENT' }),
    home.open('PickPackShipStack'),
    home.open('ShipmentTrackingMainScreen'),
    home.open('MRPStack', {}),
  ],
  'people and settings': [
    home.open('EleavesDashboard'),
    home.open('EleavesUserMangementScreen'),
    home.open('EleavesTeamMangementScreen'),
    home.open('LeaveManagementListScreen', { hasAdminAccess: true }),
    home.open('PeopleStack'),
    home.open('AttendanceStack'),
    home.open('ExpenseClaimsStack'),
    home.open('SettingsMainScreen'),
    home.open('CustomFieldDimensionListScreen'),
    home.open('UserListScreen'),
    home.open('OrgUserDashBoardScreen'),
    home.open('TwoFAScreen', { hasAddButton: true }),
  ],
};

/**
 * The first step is left out, since the visit has already been through the start that each of
 * these ways shares with home.
 */
async function goOn(visit: Visit, { steps }: Way) {
  for (const step of steps.slice(1)) await visit.take(step);
}

/**
 * The texts, the controls, what fields hold and the contents of the pictures, as far as they are in view: how many rows a list draws
 * below that depends on the time it had. Icons don't count: some of their fonts load late.
 */
function read(page: Page) {
  // This function runs in the browser, so its helpers have to be defined inside it, and only plain
  // data can come back.
  return page.evaluate(async () => {
    // An element counts when at least part of its height is within the window; one that starts
    // exactly at the lower edge doesn't.
    const inView = (found: Element) => {
      const { top, bottom } = found.getBoundingClientRect();
      return found.checkVisibility() && bottom > 0 && top < innerHeight;
    };
    const seen = <Found extends Element>(selector: string) => [...document.querySelectorAll<Found>(selector)].filter(inView);
    // Pictures are compared by their bytes and not by their addresses. The order of the bytes
    // matters: 1 then 2 gives 1 * 31 + 2 = 33, while 2 then 1 gives 63. The remainder keeps the
    // numbers small enough to stay exact.
    const checksum = async ({ src }: HTMLImageElement) =>
      new Uint8Array(await (await fetch(src)).arrayBuffer()).reduce((sum, byte) => (sum * 31 + byte) % 1_000_003, 0);
    // Only an element's own text nodes are taken; otherwise each text would appear again for all
    // the elements around it. The lists keep the order of the document, so a changed order counts
    // as a difference.
    return {
      texts: seen('#root *')
        .flatMap(({ childNodes }) => [...childNodes].map((node) => (node instanceof Text ? node.data : '')))
        .filter((text) => text && !/\p{Private_Use}/u.test(text)),
      fields: seen<HTMLInputElement>('input, textarea').map(({ value }) => value),
      controls: seen('[role=button]').map((button) => button.getAttribute('aria-label')),
      pictures: await Promise.all(seen<HTMLImageElement>('img').map(checksum)),
    };
  });
}

/**
 * Each screen is opened from the first one, read and left again. The results are kept under the
 * name of the way's last step, so those names must differ within an area, or a later screen would
 * replace an earlier one.
 */
async function tour(visit: Visit, connection: 'online' | 'offline', ways: Way[]) {
  const seen: Record<string, unknown> = { home: await read(visit.page) };
  await visit.cause(connection === 'offline' ? 'offline' : undefined);
  for (const screen of ways) {
    await goOn(visit, screen);
    seen[`${screen.steps.at(-1)?.name}`] = await read(visit.page);
    // A screen may need several steps back, and an alert may appear at each, so alerts are put
    // away before every Escape.
    while (!(await visit.isAtFirstScreen())) {
      await putAlertsAway(visit);
      await visit.page.keyboard.press('Escape');
      await visit.rest();
    }
    await putAlertsAway(visit);
  }
  // The connection is restored here, because the next tour or the change itself starts from this
  // state.
  await visit.cause(undefined);
  return seen;
}

/** Offline first: the servers' answers would cover up what was left. */
const bothTours = async (visit: Visit, ways: Way[]) => ({ offline: await tour(visit, 'offline', ways), online: await tour(visit, 'online', ways) });

/**
 * Writes a session for Asha's second membership into the demo's tokens, so that this phone starts
 * in the organisation that the other one has to change to.
 */
function startAtFernAndField({ suite, tokens }: Demo) {
  const asha = suite.sessions.called(people.india.email);
  Object.assign(tokens ?? {}, suite.sessions.open(asha, asha.memberships[1]?.tenantId));
}

/**
 * For each entry, change brings a used phone to the state in which fresh starts. Both must end
 * with the same person and organisation, or the comparison means nothing.
 */
const changes = {
  organisation: { change: home.tap('appsMenuAction', 'drawerTenantsToggle', 'Fern & Field Ltd'), fresh: home.given(startAtFernAndField) },
  user: {
    change: home
      .tap('homeTab_profile', 'logout', 'Yes', 'signInWithEmail')
      .type('email', people.unitedStates.email)
      .type('password', demoPassword)
      .tap('submitButton'),
    fresh: signedIn('unitedStates'),
  },
};

// Two changes and three areas make six tests.
for (const [name, { change, fresh }] of Object.entries(changes)) {
  for (const [area, ways] of Object.entries(screens)) {
    test(`after a change of ${name} the screens for ${area} are those of a phone that never knew the first`, async ({ guide }) => {
      const expected = await bothTours(await guide.walk(fresh), ways);

      const visit = await guide.walk(home);
      // This tour does two jobs. It lets the app load and keep the first user's data, and it shows
      // that the two states really look different; if they looked alike, the comparison below
      // would pass even with leftovers on the screen.
      expect(await tour(visit, 'online', ways)).not.toEqual(expected.online);
      await goOn(visit, change);

      expect(await bothTours(visit, ways)).toEqual(expected);
      expect(visit.faults.thrown).toEqual([]);
    });
  }
}
