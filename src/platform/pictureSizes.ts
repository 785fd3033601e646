export interface PictureSize {
  width: number;
  height: number;
}

/** A part of a picture, in its pixels. */
export interface Rectangle extends PictureSize {
  x: number;
  y: number;
}

/** Four bytes a pixel: red, green, blue, alpha. */
export interface Pixels extends PictureSize {
  data: Uint8Array;
}

/** A picture that lies on the device. */
export interface Picture extends PictureSize {
  uri: string;
  fileName: string;
  /** In bytes. */
  fileSize: number;
}

/** Addresses of the phone's photos, newest first. */
export interface LibraryPage {
  photos: string[];
  /** What to ask for to get the page after it, if there can be one. */
  next?: number;
}

export const libraryPageSize = 100;

export const libraryPage = (photos: string[], after: number): LibraryPage => ({
  photos,
  next: photos.length === libraryPageSize ? after + libraryPageSize : undefined,
});

export interface PickOptions {
  from: 'camera' | 'library';
  /** How many the user may choose; one, unless said otherwise. */
  most?: number;
  /** Neither side becomes longer than this; smaller pictures stay as they are. */
  size?: number;
  /** From 0 to 1. */
  quality?: number;
  /** Lets the user cut the picture first. */
  crop?: boolean;
}

/** The size that a picture has once neither side is longer than `longest`, with its proportions kept. */
export function fitted({ width, height }: PictureSize, longest = Number.POSITIVE_INFINITY): PictureSize {
  const scale = Math.min(1, longest / Math.max(width, height));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}
