import { requireNativeModule } from 'expo';
import { Platform } from 'react-native';
import { toEscPos } from './escPos';
import { pixelsOf } from './pixelsOf';
import type { PrinterKind, PrinterLine, ReceiptPrinter, ReceiptSize } from './receiptPrinterTypes';

/** On Android a module of our own, in modules/receipt-printer. */
async function line(): Promise<PrinterLine> {
  return Platform.OS === 'ios' ? (await import('./lowEnergyLine')).lowEnergyLine : requireNativeModule<PrinterLine>('ReceiptPrinter');
}

export const receiptPrinters = {
  list: async (kind: PrinterKind): Promise<ReceiptPrinter[]> => (await (await line()).list(kind)).map((printer) => ({ ...printer, kind })),
  /** Rejects when the printer can't be reached. */
  connect: async ({ kind, address }: ReceiptPrinter): Promise<void> => (await line()).connect(kind, address),
  /** Prints a PNG, given as Base64, on the connected printer. */
  async print(png: string, size: ReceiptSize): Promise<void> {
    await (await line()).write(toEscPos(pixelsOf(png), size));
  },
  close: async (): Promise<void> => (await line()).close(),
};
