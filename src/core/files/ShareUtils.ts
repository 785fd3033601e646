import { strings } from '@/core/localisation/strings';
import { pdf } from '@/platform/pdf';
import { print } from '@/platform/print';
import { share } from '@/platform/share';
import { getIsStoragePermissionGranted } from './devicePermissions';
import { fileNameFor } from './fileNames';

/** Hands documents on to other apps and to printers. Each operation answers whether the system's sheet was opened, and rejects when it fails. */
export class ShareUtils {
  /** Offers a PDF of the device under a name; nothing happens while the phone doesn't let the app use its storage. */
  async sharePdf(address: string, name: string) {
    if (!(await getIsStoragePermissionGranted())) return false;
    await share(address, `${fileNameFor(name)}.pdf`, { title: strings('share_via'), type: 'application/pdf' });
    return true;
  }

  async writePdfAndShare(html: string, name: string) {
    return this.sharePdf(await pdf.fromHtml(html), name);
  }

  async printPDF(address: string) {
    await print.pdf(address);
    return true;
  }

  /** The system names its print jobs itself. */
  async printDocument(html: string, _name?: string) {
    await print.html(html);
    return true;
  }
}
