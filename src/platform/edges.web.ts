import type { edges as phone } from './edges';

/** Browsers look for no edges: the whole photo is the card. */
export const edges: typeof phone = {
  canBeFound: false,
  find: () => undefined,
  cutOut: async (photo) => photo.uri,
};
