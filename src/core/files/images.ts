import { files } from '@/platform/files';
import { type Picture, type PictureSize, pictures } from '@/platform/pictures';

/** What the suite accepts as a picture. */
export const FILE_SIZE_1MB = 1_048_576;

type Answer = (image: Picture | null) => void;

/** By their originals: what is sent once more is the same file. */
const copies = new WeakMap<Picture, Picture>();

/** The picture itself when it is smaller than the limit, else a smaller copy. Null when it can't be read. */
export function getCompressedImage(image: Picture, limit: number, callback: Answer) {
  getCompressedImagePromise(image, limit).then(callback, callback);
}

export function getCompressedImagePromise(image: Picture, limit: number): Promise<Picture> {
  const known = [image, copies.get(image)].find((picture) => picture && picture.fileSize < limit);
  if (known) return Promise.resolve(known);
  const copying = shrink(image, limit, { scale: 0.75, quality: 0.9 }).then((copy) => {
    copies.set(image, copy);
    return copy;
  });
  return orNull(copying);
}

/** Always a copy, made at least a little smaller. */
export function getCompressedImageFile(uri: string, limit: number, callback: Answer) {
  getCompressedFilePromise(uri, limit).then(callback, callback);
}

export function getCompressedFilePromise(uri: string, limit: number): Promise<Picture> {
  return orNull(pictures.size(uri).then((size) => shrink({ uri, ...size }, limit, { scale: 0.95, quality: 0.95 })));
}

async function shrink(original: PictureSize & { uri: string }, limit: number, { scale, quality }: { scale: number; quality: number }) {
  let source = original;
  for (;;) {
    const copy = await pictures.resize(source.uri, { width: source.width * scale, height: source.height * scale }, quality);
    if (source !== original) await files.remove(source.uri);
    if (copy.fileSize < limit) return copy;
    if (copy.width === source.width && copy.height === source.height) throw new Error('It becomes no smaller.');
    source = copy;
  }
}

function orNull(compressed: Promise<Picture>) {
  return compressed.catch(() => Promise.reject(null));
}
