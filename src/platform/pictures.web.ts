/*
 * Picks, measures, crops and resizes pictures in a browser, with the simulated device in place of
 * camera and library. Addresses are fetched into blobs and decoded to bitmaps. Whatever has to
 * change goes through `draw`, and both changed and untouched pictures end in `described`, which
 * gives them a new object URL.
 */
import { fitted, libraryPage, libraryPageSize, type Picture, type PictureSize } from './pictureSizes';
import type { pictures as phone } from './pictures';
import { simulatedDevice } from './simulatedDevice';

export type { PickOptions, Picture, PictureSize } from './pictureSizes';

export const pictures: typeof phone = {
  async pick({ from, most = 1, size, quality = 1 }) {
    // One address, a list or nothing all become a list: 'a' gives ['a'], an absent picture gives
    // [].
    const shown = [simulatedDevice().picture ?? []].flat();
    return Promise.all(
      shown.slice(0, from === 'camera' ? 1 : most).map(async (uri) => {
        const content = await contentOf(uri);
        const image = await createImageBitmap(content);
        const target = fitted(image, size);
        // A picture that keeps its width and full quality keeps its own bytes; a quality below 1
        // encodes it anew even at the same size.
        return target.width === image.width && quality === 1 ? described(content, image) : draw(image, target, quality, content.type);
      }),
    );
  },
  library: async (after = 0) => libraryPage([simulatedDevice().picture ?? []].flat().slice(after, after + libraryPageSize), after),
  async size(uri) {
    const { width, height } = await createImageBitmap(await contentOf(uri));
    return { width, height };
  },
  crop: async (uri, part) => draw(await createImageBitmap(await contentOf(uri), part.x, part.y, part.width, part.height), part, 0.9, 'image/jpeg'),
  resize: async (uri, size, quality) => draw(await createImageBitmap(await contentOf(uri)), size, quality, 'image/jpeg'),
};

const contentOf = async (uri: string) => (await fetch(uri)).blob();

async function draw(image: ImageBitmap, size: PictureSize, quality: number, type: string) {
  // A canvas without area can't become a blob, so a side of 0.4, rounded to 0, is raised to 1.
  const width = Math.max(1, Math.round(size.width));
  const height = Math.max(1, Math.round(size.height));
  const canvas = new OffscreenCanvas(width, height);
  canvas.getContext('2d')?.drawImage(image, 0, 0, width, height);
  return described(await canvas.convertToBlob({ type, quality }), { width, height });
}

function described(content: Blob, { width, height }: PictureSize): Picture {
  return { uri: URL.createObjectURL(content), fileName: `picture.${content.type.split('/').pop()}`, fileSize: content.size, width, height };
}
