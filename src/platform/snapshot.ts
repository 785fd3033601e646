import { Directory, File, Paths } from 'expo-file-system';
import type { View } from 'react-native';

export interface SnapshotOptions {
  format?: 'jpg' | 'png';
  /** Of a JPEG, from 0 to 1. */
  quality?: number;
}

/** Draws a view into a temporary picture, and answers its address. On Android the view needs `collapsable={false}`. */
export async function snapshot(view: View, { format = 'png', quality = 1 }: SnapshotOptions = {}): Promise<string> {
  const { captureRef } = await import('react-native-view-shot');
  const address = await captureRef(view, { format, quality, result: 'tmpfile' });
  // iOS answers a bare path.
  const picture = new File(address.startsWith('/') ? `file://${address}` : address);
  // The library's own place can't be emptied at a sign-out.
  const folder = new Directory(Paths.cache, 'snapshots');
  folder.create({ intermediates: true, idempotent: true });
  await picture.move(folder);
  return picture.uri;
}
