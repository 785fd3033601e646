/*
 * Lets the user choose files through a hidden input that is added to the page, clicked, and
 * removed once it reports a change or a cancel.
 */
import type { documents as phone } from './documents';

export type { PickedDocument } from './documents';

export const documents: typeof phone = {
  pick: ({ several = false, imagesOnly = false } = {}) =>
    new Promise((answer) => {
      const input = Object.assign(document.createElement('input'), { type: 'file', multiple: several, accept: imagesOnly ? 'image/*' : '', hidden: true });
      const end = () => {
        input.remove();
        // After a cancel without a choice the list is empty. Each blob address holds until it is
        // revoked.
        answer([...(input.files ?? [])].map((file) => ({ name: file.name, type: file.type, size: file.size, uri: URL.createObjectURL(file) })));
      };
      input.addEventListener('change', end);
      input.addEventListener('cancel', end);
      document.body.append(input);
      input.click();
    }),
};
