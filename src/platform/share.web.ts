import { save } from './files.web';
import { lockGate } from './lockGate';
import type { share as phone, shareAndTell as phoneTelling } from './share';

/** The user gets the file, and can pass it on. */
export const share: typeof phone = async (address, name) => {
  await lockGate.passed();
  save(address, name);
};

export const shareAndTell: typeof phoneTelling = (address, name) => share(address, name).then(() => false);
