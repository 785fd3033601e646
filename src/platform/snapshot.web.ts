/*
 * Draws a view into a data URL, so no temporary file has to be moved or emptied.
 */
import type { snapshot as phone } from './snapshot';

export type { SnapshotOptions } from './snapshot';

export const snapshot: typeof phone = async (view, { format = 'png', quality = 1 } = {}) => {
  const { captureRef } = await import('react-native-view-shot');
  return captureRef(view, { format, quality, result: 'data-uri' });
};
