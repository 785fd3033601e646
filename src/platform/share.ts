import { Directory, File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';

/** Offers a file to the phone's other apps, under the given name. Ends when the user has chosen or turned back. */
export async function share(address: string, name: string, { title, type }: { title?: string; type?: string } = {}): Promise<void> {
  const file = new File(address);
  if (file.name === name) return shareAsync(address, { dialogTitle: title, mimeType: type });
  const folder = new Directory(Paths.cache, 'shared');
  folder.create({ intermediates: true, idempotent: true });
  const named = new File(folder, name);
  await file.copy(named, { overwrite: true });
  return shareAsync(named.uri, { dialogTitle: title, mimeType: type });
}
