import { Directory, File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { Platform, Share } from 'react-native';
import { lockGate } from './lockGate';

interface ShareOptions {
  title?: string;
  type?: string;
}

/** Offers a file to the phone's other apps, under the given name. Ends when the user has chosen or turned back. */
export async function share(address: string, name: string, { title, type }: ShareOptions = {}): Promise<void> {
  const file = await named(address, name);
  await lockGate.passed();
  return shareAsync(file, { dialogTitle: title, mimeType: type });
}

/** The same, and whether the user is known to have chosen an app. Only iOS tells. */
export async function shareAndTell(address: string, name: string, options: ShareOptions = {}): Promise<boolean> {
  if (Platform.OS !== 'ios') return share(address, name, options).then(() => false);
  const url = await named(address, name);
  await lockGate.passed();
  const { action } = await Share.share({ url, title: options.title });
  return action === Share.sharedAction;
}

async function named(address: string, name: string) {
  const file = new File(address);
  if (file.name === name) return address;
  const folder = new Directory(Paths.cache, 'shared');
  folder.create({ intermediates: true, idempotent: true });
  const copy = new File(folder, name);
  await file.copy(copy, { overwrite: true });
  return copy.uri;
}
