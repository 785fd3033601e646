import type { View } from 'react-native';
import { strings } from '@/core/localisation/strings';
import { clipboard } from '@/platform/clipboard';
import { files } from '@/platform/files';
import { shareAndTell } from '@/platform/share';
import { snapshot } from '@/platform/snapshot';

/** Offers the view as a JPEG to other apps. Some of those on an iPhone take a picture only by pasting. Whatever fails leaves the screen as it is. */
export async function sharePicture(view: View) {
  try {
    const address = await snapshot(view, { format: 'jpg', quality: 0.9 });
    const completed = await shareAndTell(address, 'image.jpg', { title: strings('share_via'), type: 'image/jpeg' });
    if (completed) await clipboard.setPicture(await files.base64(address));
  } catch (failure) {
    if (__DEV__) console.debug('Not shared', failure);
  }
}
