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
  return address.startsWith('/') ? `file://${address}` : address;
}
