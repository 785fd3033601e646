import { requireOptionalNativeModule } from 'expo';
import { Directory, File, Paths } from 'expo-file-system';
import { Platform } from 'react-native';
import { lockGate } from './lockGate';

/** Other apps may open only what lies in the app's own folders. On Android those are hidden from the user, see `downloadForUser`. */
const folder = new Directory(Platform.OS === 'android' ? Paths.cache : Paths.document, 'Zelkora');
const grantReading = 1;

/** In the cache: what sharing, printing, cameras, pickers and cropping leave there, and the pictures that were shown. */
const leftovers = ['shared', 'Print', 'Document.pdf', 'snapshots', 'Camera', 'ImagePicker', 'DocumentPicker', 'ImageManipulator', 'image_cache'];

/** A module of our own, in modules/downloads. */
interface Downloads {
  download(url: string, headers: Record<string, string>, type: string, place: string, copy: string): Promise<number>;
}

/** What Android calls the type of a file with this ending. It finds none for a name with a blank, an umlaut or "&", so it is asked about a plain one. */
const typeOf = (name: string) => new File(folder, `x.${name.split('.').pop()}`).type;

/** iPhones offer to other apps what they can't show themselves. */
async function preview(uri: string, mimeType: string) {
  const { viewDocument } = await import('@react-native-documents/viewer');
  await viewDocument({ uri, mimeType }).catch(async () => (await import('expo-sharing')).shareAsync(uri, { mimeType }));
}

export interface StoredFile {
  name: string;
  address: string;
}

function removeWhere(isGone: (name: string) => boolean, entry: File | Directory) {
  if (entry instanceof Directory) for (const inside of entry.list()) removeWhere(isGone, inside);
  else if (isGone(entry.name)) entry.delete();
}

/** The files that the app has fetched, in one folder. Names must be safe: fileNameFor makes them so. */
export const files = {
  async list(): Promise<StoredFile[]> {
    if (!folder.exists) return [];
    return folder.list().map(({ name, uri }) => ({ name, address: uri }));
  },
  /** Removes what libraries and the system's dialogs have left behind, by its names. */
  async removeLeftovers(isGone: (name: string) => boolean): Promise<void> {
    for (const entry of Paths.cache.list()) if (leftovers.includes(entry.name)) removeWhere(isGone, entry);
  },
  exists: async (address: string): Promise<boolean> => new File(address).exists,
  async remove(address: string): Promise<void> {
    const file = new File(address);
    if (file.exists) file.delete();
  },
  base64: (address: string): Promise<string> => new File(address).base64(),
  /** Stores what the address answers, in place of an earlier file of that name; with a body it is posted. Fails unless the status is a 2xx. */
  async download(url: string, name: string, headers: Record<string, string> = {}, body?: string): Promise<string> {
    folder.create({ intermediates: true, idempotent: true });
    const file = new File(folder, name);
    if (body === undefined) return (await File.downloadFileAsync(url, file, { headers, idempotent: true })).uri;
    const answer = await fetch(url, { method: 'POST', headers, body });
    if (!answer.ok) throw new Error(`Not downloaded: ${answer.status}`);
    file.write(new Uint8Array(await answer.arrayBuffer()));
    return file.uri;
  },
  /** Leaves the file also where the user looks for downloads. On Android the system fetches it, and shows a notification. */
  async downloadForUser(url: string, name: string, headers: Record<string, string>, type: string): Promise<string> {
    const manager = Platform.OS === 'android' ? requireOptionalNativeModule<Downloads>('Downloads') : null;
    folder.create({ intermediates: true, idempotent: true });
    const file = new File(folder, name);
    const status = await manager?.download(url, headers, typeOf(name) || type, `${folder.name}/${name}`, file.uri).catch(() => undefined);
    if (status === undefined) {
      // The user can switch the system's downloads off, and older systems refuse them without the permission for storage.
      const address = await files.download(url, name, headers);
      await files.keepForUser(address);
      return address;
    }
    if (status !== 200) throw new Error(`Not downloaded: ${status}`);
    return file.uri;
  },
  /** Puts a copy where the user looks for downloads. Older systems refuse it without the permission for storage; the file is of use without it. */
  async keepForUser(address: string): Promise<void> {
    if (Platform.OS !== 'android') return;
    try {
      const file = new File(address);
      const copy = new Directory('file:///storage/emulated/0/Download').createDirectory(folder.name).createFile(file.name, typeOf(file.name));
      await file.copy(copy, { overwrite: true });
    } catch (refusal) {
      console.debug('Not copied', refusal);
    }
  },
  /** Shows a file: on an iPhone in the system's preview, on Android in the app that it has for the type. Fails when there is none. */
  async open(address: string, type: string): Promise<void> {
    await lockGate.passed();
    // Every request stands on this file, so what opens others is not loaded with it.
    if (Platform.OS !== 'android') return preview(address, type);
    const { startActivityAsync } = await import('expo-intent-launcher');
    const file = new File(address);
    // Apps are found by the type that Android itself knows for the extension.
    await startActivityAsync('android.intent.action.VIEW', { data: file.contentUri, type: typeOf(file.name) || type, flags: grantReading });
  },
};
