/*
 * Draws the sheets and popups of the product form, picked by the one `sheet` name in
 * `detail.offered`. Plain lists of choices share a single `BottomActionView` and get their title
 * and rows from the `sheets` table; taxes, a custom tax and the picture have components of their
 * own. A tapped row closes the sheet and then runs its `choose`, which writes to the form or calls
 * a presenter. The number sheet stands apart and is driven by `number.sheet`.
 */
import { TaxListPopup } from '@/component/picker/TaxListPopup';
import { BottomActionEditView } from '@/component/sheet/BottomActionEditView';
import { type ActionRow, BottomActionView } from '@/component/sheet/BottomActionView';
import { CustomTaxInputView } from '@/component/sheet/CustomTaxInputView';
import { ImagePickerModuleAlert } from '@/component/sheet/ImagePickerModuleAlert';
import { pickPicture } from '@/core/files/pickPicture';
import { strings, type TextKey } from '@/core/localisation/strings';
import { type Choice, getActionsList, getExciseDetails, getItcAdjustmentActions, getProductTransactionTypes, getProductTypeList } from '../data/productChoices';
import type { ProductSheet } from './ProductChoicesPresenter';
import type { ProductDetail, SectionProps } from './useProductForm';

/**
 * A row without `choose`, such as cancel, does nothing but close the sheet.
 */
interface Row extends ActionRow {
  choose?(): void;
}

/**
 * `rows` is a function of the detail, so the list and its selected row follow the form's values at
 * each render. The title is a key, translated only when the sheet is drawn.
 */
interface SheetDesign {
  title: TextKey;
  testID: string;
  rows(detail: ProductDetail): Row[];
}

/**
 * Selects the row whose action equals `held`: with 'FLAT' held, the 'FLAT' row. Cancel choices get
 * no `choose`, and the cast relies on this: a 'CANCEL' action must come with `isCancel`, or it
 * would reach the callback as a real value.
 */
function rowsOf<Action>(choices: Choice<Action>[], held: unknown, choose: (action: Exclude<Action, 'CANCEL'>) => void): Row[] {
  return choices.map(({ action, name, isCancel }) =>
    isCancel ? { name, isCancel } : { name, isSelected: action === held, choose: () => choose(action as Exclude<Action, 'CANCEL'>) },
  );
}

const cancel = () => ({ name: strings('cancel'), isCancel: true });

/**
 * Not every sheet name has an entry. For 'taxes', 'customTax' and 'picture' the lookup gives
 * undefined, which keeps the shared list hidden while their own components show.
 */
const sheets: { [Name in ProductSheet]?: SheetDesign } = {
  type: {
    title: 'type',
    testID: 'productTypeAction',
    rows: ({ form, fromDocument, choices }) => rowsOf(getProductTypeList(fromDocument), form.values.productType, (type) => choices.chooseType(type)),
  },
  transactionType: {
    title: 'actions',
    testID: 'productTransactionTypeAction',
    // What is offered goes by the stored type, so that a wrong pick can be taken back.
    rows: ({ form, product }) =>
      rowsOf(getProductTransactionTypes(product?.productTransactionType ?? 'EMPTY'), form.values.productTransactionType, (type) =>
        form.change({ productTransactionType: type === 'EMPTY' ? undefined : type }),
      ),
  },
  warehouse: {
    title: 'select_warehouse',
    testID: 'warehouseOptionsAction',
    rows: ({ form, offered }) => [
      ...offered.warehouses.map(({ code, name }) => {
        // Tapping the warehouse already held changes nothing, so its places are kept. Another
        // warehouse empties `places` in the same change, because the codes are looked up in the
        // lists of the chosen warehouse.
        const isSelected = code === form.values.warehouseCode;
        return { name, isSelected, choose: () => isSelected || form.change({ warehouseCode: code, places: {} }) };
      }),
      cancel(),
    ],
  },
  itc: {
    title: 'select_itc_adjustment',
    testID: 'itcAdjustmentsAction',
    rows: ({ form, choices }) => rowsOf(getItcAdjustmentActions(), form.values.itcAdjustment, (adjustment) => choices.chooseItcAdjustment(adjustment)),
  },
  exciseType: {
    title: 'Select_Excise_Type',
    testID: 'productCostOptionsAction',
    rows: ({ form }) => rowsOf(getExciseDetails(), form.values.exciseTypeSelected, (exciseTypeSelected) => form.change({ exciseTypeSelected })),
  },
  documents: {
    title: 'actions',
    testID: 'productDetailsScreen',
    // Goes by the stored product, not by unsaved edits in the form. Without a stored product, a
    // tap creates no document.
    rows: ({ product, presenter }) => [
      ...getActionsList(product?.type, product?.productTransactionType).map(({ moduleType, moduleName }) => ({
        name: moduleName,
        choose: () => product && presenter.createDocumentFromProduct(product, moduleType),
      })),
      cancel(),
    ],
  },
};

/** All that opens over the form; one at a time. */
export function ProductSheets({ detail }: SectionProps) {
  const { form, choices, number, presenter } = detail;
  // `taxSide` also decides which tax is marked as chosen: 'sales' reads `salesTax`, while any
  // other value, 'both' included, reads `purchaseTax`.
  const { sheet, taxSide, taxList } = detail.offered;
  const design = sheet && sheets[sheet];
  return (
    <>
      <BottomActionView
        visibility={!!design}
        title={design && strings(design.title)}
        testID={design?.testID}
        dataSource={design?.rows(detail) ?? []}
        onItemClicked={({ choose }) => {
          // Closing comes first: were it last, it would also shut any sheet that `choose` had just
          // opened.
          choices.close();
          choose?.();
        }}
        onPickerClosed={choices.close}
      />
      <TaxListPopup
        visibility={sheet === 'taxes'}
        isSell={taxSide === 'sales'}
        isBoth={taxSide === 'both'}
        dataSource={taxList}
        taxCode={form.values[taxSide === 'sales' ? 'salesTax' : 'purchaseTax']?.code}
        onTaxSelected={choices.chooseTax}
        onCustomTaxClick={() => choices.open('customTax')}
        onPickerClosed={choices.close}
      />
      <CustomTaxInputView
        visibility={sheet === 'customTax'}
        onAddTaxClicked={choices.createTax}
        onCancelTaxClicked={() => choices.open('taxes')}
        onPickerClosed={choices.close}
      />
      <ImagePickerModuleAlert
        alertVisibility={sheet === 'picture'}
        hideAlert={(source) => {
          choices.close();
          pickPicture(source, presenter.setLocalImage);
        }}
      />
      <BottomActionEditView {...number.sheet} />
    </>
  );
}
