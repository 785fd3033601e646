import type { clipboard as phone } from './clipboard';

/** Only iPhones put pictures there; a browser has saved the file by then. */
export const clipboard: typeof phone = { async setPicture() {} };
