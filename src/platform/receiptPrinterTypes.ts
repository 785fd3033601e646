export type PrinterKind = 'ble' | 'usb';

export interface ReceiptPrinter {
  kind: PrinterKind;
  name: string;
  /** By which the system finds it again. */
  address: string;
}

/** The picture in dots, the paper in millimetres. */
export interface ReceiptSize {
  width: number;
  height: number;
  paper: 58 | 80;
}

/** The way to one printer at a time. */
export interface PrinterLine {
  list(kind: PrinterKind): Promise<{ name: string; address: string }[]>;
  connect(kind: PrinterKind, address: string): Promise<void>;
  write(bytes: Uint8Array): Promise<void>;
  close(): Promise<void>;
}
