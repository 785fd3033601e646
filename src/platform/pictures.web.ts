import { fitted, type Picture, type PictureSize } from './pictureSizes';
import type { pictures as phone } from './pictures';
import { simulatedDevice } from './simulatedDevice';

export type { PickOptions, Picture, PictureSize } from './pictureSizes';

export const pictures: typeof phone = {
  async pick({ from, most = 1, size, quality = 1 }) {
    const shown = [simulatedDevice().picture ?? []].flat();
    return Promise.all(
      shown.slice(0, from === 'camera' ? 1 : most).map(async (uri) => {
        const image = await read(uri);
        const target = fitted(image, size);
        return target.width === image.width && quality === 1 ? described(await contentOf(uri), image) : draw(image, target, quality);
      }),
    );
  },
  async size(uri) {
    const { width, height } = await read(uri);
    return { width, height };
  },
  resize: async (uri, size, quality) => draw(await read(uri), size, quality),
};

const contentOf = async (uri: string) => (await fetch(uri)).blob();
const read = async (uri: string) => createImageBitmap(await contentOf(uri));

async function draw(image: ImageBitmap, size: PictureSize, quality: number) {
  const width = Math.max(1, Math.round(size.width));
  const height = Math.max(1, Math.round(size.height));
  const canvas = new OffscreenCanvas(width, height);
  const pen = canvas.getContext('2d');
  // What was transparent would come out black.
  if (pen) pen.fillStyle = 'white';
  pen?.fillRect(0, 0, width, height);
  pen?.drawImage(image, 0, 0, width, height);
  return described(await canvas.convertToBlob({ type: 'image/jpeg', quality }), { width, height });
}

function described(content: Blob, { width, height }: PictureSize): Picture {
  return { uri: URL.createObjectURL(content), fileName: `picture.${content.type.split('/').pop()}`, fileSize: content.size, width, height };
}
