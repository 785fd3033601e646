import { share } from '@/platform/share';
import { getIsStoragePermissionGranted } from './devicePermissions';
import { fileNameFor } from './fileNames';

/** Hands files on to other apps. */
export class ShareUtils {
  /** Offers a PDF of the device under a name; nothing happens while the phone doesn't let the app use its storage. */
  async sharePdf(address: string, name: string) {
    if (await getIsStoragePermissionGranted()) await share(address, `${fileNameFor(name)}.pdf`, { title: 'Share via', type: 'application/pdf' });
  }
}
