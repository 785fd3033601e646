import { save } from './files.web';
import type { share as phone } from './share';

/** The user gets the file, and can pass it on. */
export const share: typeof phone = async (address, name) => save(address, name);
