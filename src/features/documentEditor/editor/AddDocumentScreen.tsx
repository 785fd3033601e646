/*
 * Draws the form for writing or changing a document and wires its controls to one presenter, which
 * holds the document's state and the rules on what may be changed. The screen itself keeps little
 * more than the document number picker and which sheet is open; it reads the rest from the
 * presenter's store and changes it through the presenter's methods. Lines, TDS, TCS and currency
 * are edited on pushed screens that hand their result back through callbacks. Saving may first
 * offer a choice of draft or issue, then goes through the presenter and comes back by `onSaved`.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { CustomFieldIntegrationComponent } from '@/component/customFields/CustomFieldIntegrationComponent';
import { changeCurrencyView } from '@/component/document/changeCurrencyView';
import { getRemarkView } from '@/component/document/getRemarkView';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomActionEditView } from '@/component/sheet/BottomActionEditView';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { AppModules, isBillDocument, natureOf } from '@/core/constants/AppModules';
import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { retryOf } from '@/core/screen/Presenter';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { chosenAddress } from '@/features/documents/data/lines/LineContext';
import { DocumentItemActions, getDocumentItemActions } from '@/features/documents/data/lines/lineTexts';
import { createTaxFactor } from '@/features/documents/data/tax/TaxFactorProvider';
import { getTaxGroupDetails } from '@/features/documents/data/tax/taxBreakdown';
import { useNumberPicker } from '@/features/product/data/useNumberPicker';
import { convertTypeToFieldModule } from '../data/convertTypeToFieldModule';
import { hasTcs } from '../data/getDocumentInfo';
import { AddItemRow, DocumentLines } from '../form/DocumentLines';
import { DocumentSummary } from '../form/DocumentSummary';
import { SaveOptions } from '../form/SaveOptions';
import { AddressBlock, ContactField, DatesRow, DocumentNumberRow, LinkedDocumentRow, TaxInvoiceNumberRow } from '../form/SummaryForm';
import { getAddEditDocumentViewProvider } from '../form/viewProviders';
import { AddDocumentAnalytics } from './AddDocumentAnalytics';
import { AddDocumentPresenter, type AddDocumentView } from './AddDocumentPresenter';
import { roundOffOf } from './EditorState';

/** Writes or changes a document of any of the six types. */
export function AddDocumentScreen({ navigation, route }: ScreenProps<'AddDocumentScreen' | 'AddDocumentStack'>) {
  // Holds the params of the first render, so the presenter, the form's texts and the callbacks
  // below keep to one document even if the route is given others later.
  const [params] = useState(route.params);
  const { type, isFromDocumentScanner } = params;
  const close = useCloseScreen();
  const onSaved = (code?: string) => {
    // Without a code there is nothing to view, and the screen just closes.
    if (code) navigation.push('ViewDocumentScreen', { type, code, listCallBack: params.callBackCreateNew });
    close();
  };
  // `open()` starts the loading that the rest of the form waits for: contacts where the customer
  // may be changed, the payment term, taxes, and what is left of the source for a document that
  // takes from one.
  const [presenter, work] = usePresenter({ create: (view: AddDocumentView) => new AddDocumentPresenter(view, params) }, { onSaved }, (opened) => opened.open());
  const state = useStore(presenter.state);
  const { contact, lines, currencyCode, currencySymbol, linkedDocument, taxInvoiceNo } = state;
  const { rules, country, taxes, itemType } = presenter;
  const [form] = useState(() => getAddEditDocumentViewProvider(type, rules.edit));
  // A stored document keeps its number, so the picker is off for it and its row is not drawn
  // below.
  const number = useNumberPicker(form.moduleName, { enabled: !rules.isStored, ...presenter.numberOpened });
  const [showsSaveOptions, showSaveOptions] = useState(false);
  // The line whose action sheet is open. Undefined means that the sheet is closed.
  const [lineWithTds, offerActions] = useState<DocumentLine>();

  // Made once, so both functions stay the same from render to render. That works because they use
  // no state of a render: whatever may change is asked of the presenter when they run.
  const [{ openLine, selectLine }] = useState(() => {
    const open = (documentItem?: DocumentLine) => {
      // An edited line takes the place of the one it was opened from; without such a line the
      // result goes in by `putLine`.
      const callback = (line: DocumentLine) => (documentItem ? presenter.replaceLine(documentItem, line) : presenter.putLine(line));
      const own = { type: itemType, moduleName: form.moduleName, isFromDocumentScanner, callback };
      // The params and the line are read inside the callback, after the wait. Loading can put new
      // line objects into the state, for instance with a new `pendingQuantity`, and the editor
      // would otherwise start from the older one.
      presenter.whenPriced(() =>
        navigation.push('AddProductScreen', { ...presenter.lineParams(), ...own, documentItem: documentItem && presenter.newestOf(documentItem) }),
      );
    };
    return { openLine: open, selectLine: (line: DocumentLine) => (presenter.isDocumentTDSApplicable(line) ? offerActions(line) : open(line)) };
  });

  const act = ({ action }: ReturnType<typeof getDocumentItemActions>[number]) => {
    // Closes the sheet first. `lineWithTds` still holds the tapped line below, since this call
    // sees the value of its own render.
    offerActions(undefined);
    if (!lineWithTds || !contact) return;
    if (action === DocumentItemActions.EDIT_ITEM) openLine(lineWithTds);
    if (action === DocumentItemActions.DELETE_ITEM) presenter.removeLine(lineWithTds);
    if (action === DocumentItemActions.DEDUCT_TDS) {
      const extraData = { type, documentDate: getDateInDDMMYYYYFormat(state.docDate), currencyCode };
      const params = { contact, extraData, callback: presenter.putLine };
      presenter.whenPriced(() => navigation.push('TDSCalculationScreen', { ...params, document: presenter.newestOf(lineWithTds) }));
    }
  };

  // Both ways of saving end here. `draft` is true only when chosen in the sheet, and the number is
  // taken as it stands at this moment.
  const save = (draft: boolean) => {
    showSaveOptions(false);
    presenter.save(draft, number.latest);
  };
  const askToSave = () => {
    Keyboard.dismiss();
    // With `savesAtOnce` there is nothing to choose, so the document is saved as no draft, without
    // the sheet.
    if (!presenter.savesAtOnce) return showSaveOptions(true);
    AddDocumentAnalytics.saveButtonClick();
    save(false);
  };

  // The fields' defaults, reported before their definitions arrive, don't set `changed`, so they
  // alone don't count as unsaved work.
  useUnsaved(() => state.changed);
  useOwnBack(work.sending, () => {});
  // Only the header's back button is counted here; closing after a save goes past it.
  const back = () => {
    AddDocumentAnalytics.backButtonClick(type);
    close();
  };

  // Worked out on each render, since the linked document can go away while the form is open, when
  // its source was deleted and the user saves without it.
  const labels = form.getSummaryFormLabel(linkedDocument);
  // Waits as a single line does, so that scanned lines are priced with the document's taxes and
  // rate.
  const scan = () => presenter.whenPriced(() => navigation.push('DocBarcodeScannerScreen', { ...presenter.lineParams(), callback: presenter.addScannedLines }));
  // A sale shows the contact's chosen addresses, a purchase the organisation's, which follow the
  // chosen location. The tax invoice row depends on undefined alone, so it stays while its text is
  // emptied.
  const above = (
    <View style={[styles.above, lines.length > 0 && styles.closed]}>
      <ContactField
        placeholder={labels.contact}
        contact={contact}
        contactList={state.contactList}
        busy={work.refreshing}
        retry={retryOf(presenter, work, 'contacts')}
        disabled={!rules.canChangeCustomer}
        onContactSearch={presenter.loadContacts}
        onSelectedContact={presenter.setContact}
        addNewContact={presenter.addNewContact}
      />
      <DatesRow
        labels={labels}
        date={state.docDate}
        dueDate={state.dueDate}
        isFromDocumentScanner={isFromDocumentScanner}
        onDate={presenter.setDocDate}
        onDueDate={presenter.setDueDate}
      />
      {linkedDocument && <LinkedDocumentRow label={labels.link} code={linkedDocument.documentSequenceCode} />}
      {taxInvoiceNo !== undefined && <TaxInvoiceNumberRow value={taxInvoiceNo} onChange={(typed) => presenter.change({ taxInvoiceNo: typed })} />}
      {!rules.isStored && <DocumentNumberRow picker={number} disabled={rules.isLinked} />}
      <AddressBlock
        shipping={form.sellModule ? chosenAddress(contact?.shippingAddress) : state.shippingAddressOrg}
        billing={form.sellModule ? chosenAddress(contact?.billingAddress) : state.billingAddressOrg}
      />
    </View>
  );
  // False where the items are fixed, which draws no row at all.
  const add = rules.canChangeItems && <AddItemRow displayText={form.addItemText} onAddItem={openLine} onScanItem={form.scanItem ? scan : undefined} />;

  const chooseTcs = () => navigation.push('TcsSetupScreen', { isFromDocument: true, selectedItem: presenter.setTcsRate });
  // Without `onRemove` there is no rate to take away; removing sets the rate to undefined through
  // the same method that the setup screen calls with a chosen one.
  const tcs = {
    taxName: state.tcs?.taxName,
    amount: state.tcsAmount,
    onSelect: hasTcs(type) ? chooseTcs : undefined,
    onRemove: state.tcs && (() => presenter.setTcsRate(undefined)),
  };
  // The chooser's answer also asks for new list prices. From USD to EUR that concerns all lines;
  // USD again with another rate adds none to those still waiting.
  const chooseCurrency = () => navigation.push('CurrencyChooser', presenter.currencyChooserParams());
  // The round-off is added only for display of the total: a `totalAmount` of 1000.40 with a
  // round-off of -0.40 shows 1000.
  const totals = (
    <View>
      {!taxes.byService && (
        <View style={styles.margins}>
          <SingleTextSwitchView
            text={form.inclusiveToggleText}
            isSwitched={state.inclusive}
            onValueChange={presenter.setInclusive}
            testIdPrefix="inclusiveTax"
          />
        </View>
      )}
      <DocumentSummary
        summary={state.summary}
        extras={state.extras}
        total={state.summary.totalAmount + roundOffOf(state)}
        currencySymbol={currencySymbol}
        taxDetails={getTaxGroupDetails(lines)}
        showsTds={taxes.tdsAndTcs && isBillDocument(type)}
        tcs={taxes.tdsAndTcs ? tcs : undefined}
        roundOff={natureOf(type).roundsOff ? { value: state.roundOff, onChange: presenter.setRoundOff } : undefined}
      />
    </View>
  );
  // While there are no custom fields their block is hidden, not left out. The component inside
  // must stay mounted, because it is what reports the fields and their definitions to the
  // presenter.
  const below = (
    <View>
      <View style={[styles.margins, styles.memo]}>
        {getRemarkView({ value: state.memo, hint: strings('memo'), onChangeText: (memo) => presenter.change({ memo }) })}
      </View>
      {changeCurrencyView({ currencyCode, onClick: rules.canChangeCurrency ? chooseCurrency : undefined })}
      <View style={state.customField?.length ? styles.margins : styles.hidden}>
        <CustomFieldIntegrationComponent
          moduleName={convertTypeToFieldModule(type)}
          appName="ERP"
          layoutType="NEXT_LINE"
          showDefault
          needed
          existingCFData={state.customField}
          inputList={state.takenFields}
          onDataChanged={presenter.setCustomFields}
          mainList={presenter.setFieldDefinitions}
        />
      </View>
    </View>
  );

  // Deleting is offered in the sheet by the same `mayRemove` that the list uses. Where items are
  // fixed, a line can still go if it is on an unstored sales document and its `pendingQuantity` is
  // 0.
  return (
    <ScreenFrame
      title={form.screenTitle}
      onBack={back}
      // The same in every language.
      rightButtonTextName="Save"
      onRightButtonClick={askToSave}
      loading={(work.sending && !state.warned) || number.loading}
    >
      <DocumentLines
        documentItems={lines}
        above={above}
        add={add}
        totals={totals}
        below={below}
        currencySymbol={currencySymbol}
        country={country}
        isAccount={itemType === AppModules.Accounts}
        cessOnly={!!createTaxFactor({ isSell: form.sellModule, contact })?.cessOnly}
        mayRemove={presenter.mayRemove}
        onSelectItem={selectLine}
        onRemoveItem={presenter.removeLine}
        testID={form.listTestID}
      />
      <SaveOptions
        show={showsSaveOptions}
        actionText={presenter.mayIssue ? form.saveActionText : undefined}
        offersDraft={presenter.hasDrafts}
        onSave={save}
        onCancel={() => showSaveOptions(false)}
      />
      <BottomActionEditView {...number.sheet} />
      <BottomActionView
        visibility={!!lineWithTds}
        dataSource={getDocumentItemActions(true).filter(
          ({ action }) => action !== DocumentItemActions.DELETE_ITEM || (lineWithTds && presenter.mayRemove(lineWithTds)),
        )}
        onItemClicked={act}
        onPickerClosed={() => offerActions(undefined)}
        testID="documentItemActions"
      />
    </ScreenFrame>
  );
}

/**
 * `closed` is laid over `above` only once there are lines, so an empty form has no divider there.
 */
const styles = StyleSheet.create({
  above: { paddingTop: dimension.verticalSmall },
  closed: { paddingBottom: dimension.verticalDefault, borderBottomWidth: dimension.dividerHeight, borderBottomColor: colors.navigationColor },
  margins: { marginHorizontal: dimension.horizontalDefault },
  /** Its line keeps away from the band that follows, as in any form. */
  memo: { paddingBottom: dimension.verticalDefault },
  hidden: { display: 'none' },
});
