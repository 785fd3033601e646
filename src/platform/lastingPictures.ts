import { Directory, File, Paths } from 'expo-file-system';

/** No sign-out empties it. */
const folder = new Directory(Paths.document, 'forms');

const isKept = (file: File) => file.parentDirectory.name === folder.name;

/** Pictures that must outlast the picker's files, the session and a restart. */
export const lastingPictures = {
  /** Answers what to store in place of the picture's address. */
  async keep(address: string): Promise<string> {
    const file = new File(address);
    if (isKept(file)) return address;
    folder.create({ intermediates: true, idempotent: true });
    const copy = new File(folder, file.name);
    await file.copy(copy, { overwrite: true });
    return copy.uri;
  },
  /** Where a picture lies now: iOS moves the app's folders with each update. */
  addressOf(stored: string): string {
    const file = new File(stored);
    return isKept(file) ? new File(folder, file.name).uri : stored;
  },
};
