/*
 * Turns a picture into text that can be stored as it is, so addressOf has nothing to look up.
 */
import { files } from './files';
import type { lastingPictures as phone } from './lastingPictures';

/** A data URL holds the picture itself. */
export const lastingPictures: typeof phone = {
  async keep(address) {
    if (address.startsWith('data:')) return address;
    const { type } = await (await fetch(address)).blob();
    return `data:${type};base64,${await files.base64(address)}`;
  },
  addressOf: (stored) => stored,
};
