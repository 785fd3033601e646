import type { Picture } from '@/platform/pictures';

/** A picture that was picked on the device, one that is stored with the product, or nothing. */
export type Cell = { uri: string; picked?: Picture; attachmentId?: number } | undefined;

export const CELLS = 5;

export const stripOf = (cells: Cell[]): Cell[] => Array.from({ length: CELLS }, (_, place) => cells[place]);

export const pickedCell = (picked: Picture): Cell => ({ uri: picked.uri, picked });

/** From this cell on: as many new pictures as leave room for the filled cells after it, then those. */
export function placePictures(strip: Cell[], at: number, pictures: Picture[]) {
  if (!pictures.length) return strip;
  const after = strip.slice(at + 1).filter(Boolean);
  return stripOf([...strip.slice(0, at), ...pictures.slice(0, CELLS - at - after.length).map(pickedCell), ...after]);
}

export const removePicture = (strip: Cell[], at: number) => stripOf(strip.filter((cell, place) => cell && place !== at));
