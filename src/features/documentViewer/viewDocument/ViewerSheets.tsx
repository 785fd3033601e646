/*
 * Renders the bottom sheets of the document viewer: the choice lists, the further actions, the
 * picture picker and the print preview. Which one is open rests on the single `sheet` value of the
 * viewer's state, so no two are visible at once. Taps go back to the presenter, whose state
 * decides what is shown next.
 */
import { PrintThumbnails } from '@/component/PrintThumbnails/PrintThumbnails';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { ImagePickerModuleAlert } from '@/component/sheet/ImagePickerModuleAlert';
import { ActionType, type DocumentType, natureOf } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import {
  getFRGActionsList,
  getGeneratePurchaseInvoiceActionsList,
  getGenerateSalesInvoiceActionsList,
  getGenerateSalesOrderActionsList,
  getMoreInfoActionList,
  getPrintActionsList,
  getShareActionsList,
  type SheetAction,
} from '../data/actions';
import type { DocumentInfo } from '../data/ViewDataProvider';
import type { DocumentActionsPresenter } from './DocumentActionsPresenter';
import type { ViewerState } from './ViewerState';

/** What is on its way through the warehouse is delivered from there. */
function stillToFulfil<Row extends { action: SheetAction }>(rows: Row[], document?: BusinessDocument) {
  const all: SheetAction[] = [ActionType.GenerateAutoFulfilledInvoice, ActionType.GenerateAutoFulfilledSO];
  // Rows that fulfil automatically drop out for PICK_PACK_SHIP; with another fulfilment type, or
  // no document yet, the list passes through whole.
  return document?.fulfillmentType === 'PICK_PACK_SHIP' ? rows.filter(({ action }) => !all.includes(action)) : rows;
}

/**
 * Each `name` is compared with the state's `sheet`, so a renamed entry would never open. `as
 * const` keeps names and titles as literals, which lets the compiler check them.
 */
function choicesOf(type: DocumentType, document?: BusinessDocument) {
  // At stage 'order' the generateInvoice entry is titled as a bill and takes the purchase rows
  // unfiltered; at other stages it offers the sales invoice rows, less those that `stillToFulfil`
  // removes.
  const makesBill = natureOf(type).stage === 'order';
  return [
    { name: 'print', title: 'print', rows: getPrintActionsList(type), testID: 'documentPrintOptions' },
    { name: 'share', title: 'share', rows: getShareActionsList(type), testID: 'documentShareOptions' },
    { name: 'fulfilment', title: 'fulfillment', rows: getFRGActionsList(type), testID: 'documentFulfilmentAction' },
    {
      name: 'generateSalesOrder',
      title: 'generate_sales_order',
      rows: stillToFulfil(getGenerateSalesOrderActionsList(type), document),
      testID: 'documentGenerateSalesOrderAction',
    },
    {
      name: 'generateInvoice',
      title: makesBill ? 'generate_bill' : 'generate_invoice',
      rows: makesBill ? getGeneratePurchaseInvoiceActionsList() : stillToFulfil(getGenerateSalesInvoiceActionsList(), document),
      testID: 'documentGenerateInvoiceAction',
    },
  ] as const;
}

export function ViewerSheets({ info, state, presenter }: { info: DocumentInfo; state: ViewerState; presenter: DocumentActionsPresenter }) {
  // The preview needs both `previewFor`, which gives its title, and `templates`, which gives its
  // pages; until both are there it isn't mounted, even if `sheet` is 'preview'. Receipts are kept
  // apart in `templates` and don't appear among these pages.
  const { sheet, previewFor, templates } = state;
  return (
    <>
      {choicesOf(info.type, state.shown?.document).map(({ name, title, rows, testID }) => (
        <BottomActionView
          key={name}
          visibility={sheet === name}
          title={strings(title)}
          dataSource={rows}
          onItemClicked={(row) => presenter.choose(row)}
          onPickerClosed={presenter.closeSheet}
          testID={testID}
        />
      ))}
      <BottomActionView
        visibility={sheet === 'more'}
        title={strings('more_actions')}
        dataSource={getMoreInfoActionList(info)}
        onItemClicked={(row) => presenter.chooseMore(row)}
        onPickerClosed={presenter.closeSheet}
        testID="documentMoreActions"
      />
      <ImagePickerModuleAlert alertVisibility={sheet === 'picture'} hideAlert={presenter.attach} />
      {previewFor && templates && (
        <PrintThumbnails
          visibility={sheet === 'preview'}
          title={strings(previewFor)}
          dataSource={templates.pages}
          loadPdf={({ data }) => presenter.getPDFPrintDocument(data)}
          onItemClicked={presenter.choosePreviewed}
          onPickerClosed={presenter.closeSheet}
          testID="documentPrintAction"
        />
      )}
    </>
  );
}
