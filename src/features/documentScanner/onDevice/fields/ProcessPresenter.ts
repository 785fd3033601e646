import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import type { OpenedDocument } from '@/features/documentEditor/data/editorParams';
import { ScanResult } from '@/features/documentScanner/data/ScanResult';
import { alert } from '@/platform/alert';
import { lineItemBlock } from '../parse/itemTable';
import { convertToInvoiceDocument } from './invoiceDocument';

export interface ProcessView {
  close(): void;
  /** Takes the focus from the value's field. */
  endTyping(): void;
  navigateToModule(document: OpenedDocument): void;
}

interface ProcessState {
  scannedResult: ScanResult;
  /** The place of the pair in the drawer. Without one the drawer is away. */
  selected?: number;
  isFullyOpened: boolean;
  /** What has been typed over the pair's value, until the user has confirmed or dropped it. */
  currentText?: string;
}

/** A copy in which a pair, and the field that it fills, have another value. */
function overridden(result: ScanResult, index: number, text: string): ScanResult {
  const field = result.positionDetail?.[index]?.systemField ?? '';
  const positionDetail = result.positionDetail?.map((pair, at) => (at === index ? { ...pair, valueText: text, value: { ...pair.value, text } } : pair));
  const copy = Object.assign(new ScanResult(), result, { positionDetail }, field in result && { [field]: text });
  // The invoice takes the tax's amount, not its raw text.
  if (field === 'tax') {
    copy.taxAmount = '';
    copy.assignRawTax();
  }
  return copy;
}

export class ProcessPresenter extends Presenter<ProcessView> {
  readonly state: Store<ProcessState>;
  private isAsking = false;

  constructor(view: ProcessView, scannedResult: ScanResult) {
    super(view);
    this.state = new Store<ProcessState>({ scannedResult, isFullyOpened: false });
  }

  open() {
    if (this.state.get().scannedResult.positionDetail) return;
    showSingleActionAlertDialog(strings('Error'), strings('scan_not_read'), strings('ok'), this.view.close);
  }

  select(index: number) {
    if (this.settle() && this.pairAt(index)) this.state.set({ selected: index });
  }

  /** The item table has no value to look at. */
  step(by: 1 | -1) {
    const next = (this.state.get().selected ?? 0) + by;
    this.select(this.pairAt(next)?.systemField === lineItemBlock ? next + by : next);
  }

  openDrawer() {
    this.state.set({ isFullyOpened: true });
  }

  /** Answers whether it has closed. */
  closeDrawer() {
    if (!this.settle()) return false;
    this.state.set({ selected: undefined, isFullyOpened: false });
    return true;
  }

  onChangeText(currentText: string) {
    this.state.set({ currentText });
  }

  onSave() {
    if (this.settle()) this.view.navigateToModule(convertToInvoiceDocument(this.state.get().scannedResult));
  }

  /** Asks about what was typed, and answers true if there is nothing to ask. On phones a button leaves the focus in the field, so each comes by here. */
  settle() {
    if (this.isAsking) return false;
    const { selected = -1, currentText } = this.state.get();
    const pair = this.pairAt(selected);
    if (!pair || currentText === undefined || currentText === pair.value.text) {
      this.state.set({ currentText: undefined });
      return true;
    }
    this.overrideAlertDialog(selected, pair.key.text, currentText);
    return false;
  }

  private overrideAlertDialog(index: number, label: string, text: string) {
    const { scannedResult } = this.state.get();
    const goOnWith = (result: ScanResult) => {
      this.isAsking = false;
      this.state.set({ scannedResult: result, currentText: undefined });
    };
    this.isAsking = true;
    this.view.endTyping();
    alert(strings('scan_override_title'), strings('scan_override_question', { label, text }), [
      { text: strings('Cancel'), style: 'cancel', onPress: () => goOnWith(scannedResult) },
      { text: strings('scan_override'), onPress: () => goOnWith(overridden(scannedResult, index, text)) },
    ]);
  }

  private pairAt(index: number) {
    return this.state.get().scannedResult.positionDetail?.[index];
  }
}
