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
export const signingIn = (way: Way, person: DemoPersonName) =>
  way.tap('signInWithEmail').do(fill('email', people[person].email)).do(fill('password', demoPassword)).tap('submitButton');

/** From the very first start to a home that has nothing more to explain. */
export const firstSignIn = (way: Way, person: DemoPersonName) =>
  signingIn(way.tap('startButton'), person).tap('appsMenuAction', 'drawerClose', 'guidelineSkip');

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
