import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { cutOf, type Exposure, findOutline, type Outline, searchedSide, visiblePart } from './outline';
import type { Picture, PictureSize } from './pictureSizes';
import { pictures } from './pictures';
import { pixelsOf } from './pixelsOf';
import { smallPng } from './smallPng';

/** Finds a bright card or page on a darker ground. */
export const edges = {
  canBeFound: true as boolean,
  /** In a small PNG, given as Base64. */
  find(png: string, exposure?: Exposure): Outline | undefined {
    return findOutline(pixelsOf(png), exposure);
  },
  /** Writes the card of a photo to a file of its own, level and with a margin; without a card, what a view of this size showed of the photo. */
  async cutOut(photo: Picture, view: PictureSize, exposure?: Exposure): Promise<string> {
    const card = await cardOf(photo, exposure).catch(() => undefined);
    return card ?? (await pictures.crop(photo.uri, visiblePart(photo, view))).uri;
  },
};

/** The photo is searched anew: the hand has moved since the last look. */
async function cardOf(photo: Picture, exposure?: Exposure) {
  const png = await smallPng(photo.uri, photo, searchedSide);
  const outline = png && edges.find(png, exposure);
  if (!outline) return;
  const { degrees, part } = cutOf(outline, photo);
  const steps = ImageManipulator.manipulate(photo.uri).rotate(degrees).crop({ originX: part.x, originY: part.y, width: part.width, height: part.height });
  const image = await steps.renderAsync().finally(() => steps.release());
  return (await image.saveAsync({ compress: 0.9, format: SaveFormat.JPEG }).finally(() => image.release())).uri;
}
