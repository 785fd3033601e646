import { requireOptionalNativeModule } from 'expo';

interface PdfPage {
  firstPage(address: string, width: number): Promise<string>;
}

/** A module of our own, in modules/pdf-page. */
const drawer = requireOptionalNativeModule<PdfPage>('PdfPage');

export const pdf = {
  /** The address of a picture of a file's first page, so many pixels wide. */
  async firstPage(address: string, width: number): Promise<string> {
    if (!drawer) throw new Error('This build cannot draw PDF files.');
    return drawer.firstPage(address, Math.round(width));
  },
};
