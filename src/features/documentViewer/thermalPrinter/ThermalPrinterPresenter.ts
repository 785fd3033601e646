/*
 * Finds receipt printers of one kind and prints a picture on the chosen one. A connection is
 * closed before each search and on leaving the screen, but stays open after printing. A failed
 * search or connection is told in an alert; other failures while printing go to the console.
 */
import { THREE_FIVE } from '@/core/constants/AppConstants';
import { strings } from '@/core/localisation/strings';
import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { settings } from '@/core/settings';
import { alert } from '@/platform/alert';
import { files } from '@/platform/files';
import { receiptPrinters } from '@/platform/receiptPrinters';
import type { PrinterKind, ReceiptPrinter, ReceiptSize } from '@/platform/receiptPrinterTypes';
import type { PrintTemplate } from '../data/templates';

/**
 * Without a template, or with one that has no id, the address names a paper size instead. An id of
 * 0 still counts as one.
 */
export const printPageAddress = (printCode: string, template?: PrintTemplate) =>
  `${settings.PRINT_URL}${printCode}${template?.id == null ? `&papersize=${THREE_FIVE}` : `&tid=${template.id}`}`;

const papers = { 58: { width: 400, stretch: 1.4 }, 80: { width: 500, stretch: 1.5 } };

export function receiptSize(paper: ReceiptSize['paper'], pageHeight: number): ReceiptSize {
  const { width, stretch } = papers[paper];
  // A page 1,000 high becomes 400 by 1,400 for the 58 paper and 500 by 1,500 for the 80.
  return { width, height: Math.round(pageHeight * stretch), paper };
}

export class ThermalPrinterPresenter extends Presenter<{ showPrinters(printers: ReceiptPrinter[]): void }> {
  list(kind: PrinterKind) {
    const find = async () => {
      await this.disconnect();
      const data = await receiptPrinters.list(kind).catch((failure) => {
        if (this.isOpen) alert(failure?.message ?? String(failure));
        // An empty list ends the screen's waiting.
        return [];
      });
      return answered(data);
    };
    this.load(find, this.view.showPrinters, { loader: 'never' });
  }

  print(printer: ReceiptPrinter, capture: () => Promise<string>, size: ReceiptSize) {
    const steps = async () => {
      const png = await files.base64(await capture());
      try {
        await receiptPrinters.connect(printer);
      } catch {
        return alert(strings('warning'), strings('printer_offline'));
      }
      await receiptPrinters.print(png.replace(/[\r\n]/g, ''), size);
    };
    return this.send(async () => answered(await steps().catch(console.warn)));
  }

  /** A printer serves one device at a time. */
  override setOpen(open: boolean) {
    super.setOpen(open);
    if (!open) void this.disconnect();
  }

  private disconnect() {
    return receiptPrinters.close().catch(console.warn);
  }
}
