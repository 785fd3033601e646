import { expect, type Page } from '@playwright/test';
import { demoPassword, people } from '../../suite/demo/demo';
import type { Demo } from '../guide/Demo';
import { putAlertsAway } from '../guide/inspect';
import { test } from '../guide/test';
import type { Visit } from '../guide/Visit';
import { signedIn, type Way } from '../guide/way';

const home = signedIn();

/** The first screens of the features, with their rows, pictures, amounts and the buttons that rights allow. */
const screens = [
  home.open('ContactsStack'),
  home.open('ProductStack'),
  home.open('InvoiceDashBoardScreenNew'),
  home.open('AllInvoicesScreen'),
  home.open('AllPurchaseInvoicesScreen'),
  home.open('AllExpenses'),
  home.open('CreditDebitNoteStack', { type: 'SALES' }),
  home.open('COAStack'),
  home.open('JEStack'),
  home.open('ProfitAndLossScreen'),
  home.open('WarehouseListScreen'),
  home.open('PickPackShipStack'),
  home.open('CrmStack'),
  home.open('EleavesDashboard'),
  home.open('ExpenseClaimsStack'),
  home.open('MRPStack', {}),
  home.open('SettingsMainScreen'),
  home.open('UserListScreen'),
];

async function goOn(visit: Visit, { steps }: Way) {
  for (const step of steps.slice(1)) await visit.take(step);
}

/** The texts, the controls and the contents of the pictures that can be seen. Icons don't count: some of their fonts load late. */
function read(page: Page) {
  return page.evaluate(async () => {
    const shown = <Found extends Element>(selector: string) => [...document.querySelectorAll<Found>(selector)].filter((found) => found.checkVisibility());
    const checksum = async ({ src }: HTMLImageElement) =>
      new Uint8Array(await (await fetch(src)).arrayBuffer()).reduce((sum, byte) => (sum * 31 + byte) % 1_000_003, 0);
    return {
      // biome-ignore lint/performance/useDomNodeTextContent: the texts of the screens below must not count
      texts: document.body.innerText.split(/[\n\p{Private_Use}]+/u).filter(Boolean),
      controls: shown('[role=button]').map((button) => button.getAttribute('aria-label')),
      pictures: await Promise.all(shown<HTMLImageElement>('img').map(checksum)),
    };
  });
}

async function tour(visit: Visit, connection: 'online' | 'offline') {
  const seen: Record<string, unknown> = { home: await read(visit.page) };
  await visit.cause(connection === 'offline' ? 'offline' : undefined);
  for (const screen of screens) {
    await goOn(visit, screen);
    seen[`${screen.steps.at(-1)?.name}`] = await read(visit.page);
    while (!(await visit.isAtFirstScreen())) {
      await putAlertsAway(visit);
      await visit.page.keyboard.press('Escape');
      await visit.rest();
    }
    await putAlertsAway(visit);
  }
  await visit.cause(undefined);
  return seen;
}

/** Offline first: the servers' answers would cover up what was left. */
const bothTours = async (visit: Visit) => ({ offline: await tour(visit, 'offline'), online: await tour(visit, 'online') });

function startAtFernAndField({ suite, tokens }: Demo) {
  const asha = suite.sessions.called(people.india.email);
  Object.assign(tokens ?? {}, suite.sessions.open(asha, asha.memberships[1]?.tenantId));
}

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

for (const [name, { change, fresh }] of Object.entries(changes)) {
  test(`after a change of ${name} the screens are those of a phone that never knew the first`, async ({ guide }) => {
    test.slow();
    const expected = await bothTours(await guide.walk(fresh));

    const visit = await guide.walk(home);
    await tour(visit, 'online');
    await goOn(visit, change);

    expect(await bothTours(visit)).toEqual(expected);
    expect(visit.faults.thrown).toEqual([]);
  });
}
