import { requireOptionalNativeModule } from 'expo';
import { File, Paths } from 'expo-file-system';
import { a4, jpegToPdf } from './jpegToPdf';
import type { PictureSize } from './pictureSizes';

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
  /** The address of a temporary file that shows the page on A4. */
  async fromHtml(html: string): Promise<string> {
    const { printToFileAsync } = await import('expo-print');
    return (await printToFileAsync({ html, ...a4 })).uri;
  },
  /** The address of a temporary file whose one page is the JPEG picture. */
  async fromPicture(address: string, size: PictureSize): Promise<string> {
    const file = new File(Paths.cache, 'Document.pdf');
    file.write(jpegToPdf(await new File(address).bytes(), size));
    return file.uri;
  },
};
