import { expect, type Page } from '@playwright/test';
import { type DemoPersonName, demoPassword, people } from '../../suite/demo/demo';
import type { Visit } from '../guide/Visit';
import type { Way } from '../guide/way';

export const back = 'actionsHeaderLeftButtonAction';
/** The title bar's button: add, save or done. */
export const right = 'actionsHeaderRightButtonAction';
export const saveDocument = [right, 'documentButtonAction'];
export const [unpaidTile, paidTile] = ['dashboardTile_1', 'dashboardTile_2'];

export const shown = (page: Page, testID: string | RegExp) => page.getByTestId(testID).filter({ visible: true });

/** In place of what the field holds. */
export const fill = (field: string, text: string) => (page: Page) => shown(page, field).fill(text);

/** Parts of texts, by their test ids. */
export const shows = (texts: Record<string, string | RegExp | (string | RegExp)[]>) => async (page: Page) => {
  for (const [testID, text] of Object.entries(texts)) await expect(shown(page, testID)).toContainText(text, { useInnerText: true });
};

/** From the choice of ways to sign in, to the home. */
export const signingInAs = (way: Way, email: string, password = demoPassword) =>
  way.tap('signInWithEmail').do(fill('email', email)).do(fill('password', password)).tap('submitButton');

export const signingIn = (way: Way, person: DemoPersonName) => signingInAs(way, people[person].email);

/** From the very first start to a home that has nothing more to explain. */
export const firstSignIn = (way: Way, person: DemoPersonName) =>
  signingIn(way.tap('startButton'), person).tap('appsMenuAction', 'drawerClose', 'guidelineSkip');

export const inPeople = (home: Way) => home.tap('appsMenuAction', 'drawerApp_PEOPLE');
export const newLeave = 'eleavesDashboardScreenActionsHeaderRightButtonAction';

/** From the first Monday of the month after the next, which lies behind the demo's leave. */
export function leaveDay(after: number) {
  const now = new Date();
  const first = new Date(Date.UTC(now.getFullYear(), now.getMonth() + 2, 1));
  first.setUTCDate(1 + ((8 - first.getUTCDay()) % 7) + after);
  return `calendarDay_${first.toISOString().slice(0, 10)}`;
}

export const forContact = (editor: Way, name: string) => editor.type('contactField', name).tap(/^contactField_/);

export const withLine = (editor: Way, product: string, quantity: string) =>
  editor
    .tap('addItemButtonAction')
    .type('AddProductItem', product)
    .tap(/^AddProductItem_/)
    .do(fill('textInputViewAddProductQuantity', quantity))
    .tap('addProductScreenActionsHeaderRightButtonAction');

/** Looks the product up from the home, and returns there. */
export const stockIs = (home: Way, product: string, quantity: number) =>
  home
    .tile('Products')
    .tap('actionsHeaderRightButton2Action')
    .type('searchBar', product)
    .do((page) => expect(shown(page, /^productList_/).getByText(/^QTY/)).toHaveText(`QTY ${quantity}`))
    .tap('productListSearchCloseAction', back);

/**
 * The numbers in a text that the demo's own history has a share in: a tile's count and sum, a report's total.
 * They are noted before the journey, so that what it adds can be worked out by hand.
 */
export function figuresOf(testID: string | RegExp) {
  let before: number[] = [];
  const read = async (page: Page) => ((await shown(page, testID).innerText()).replaceAll(',', '').match(/-?\d+(\.\d+)?/g) ?? []).map(Number);
  const growth = async (page: Page) => (await read(page)).map((figure, place) => Number((figure - Number(before[place])).toFixed(2)));
  return {
    async note(page: Page) {
      before = await read(page);
    },
    grewBy:
      (...amounts: number[]) =>
      (page: Page) =>
        expect.poll(() => growth(page), `what was added to ${testID}`).toEqual(amounts),
  };
}

export const expectNoFaults = ({ faults }: Visit) => expect(faults).toEqual({ thrown: [], logged: [] });
