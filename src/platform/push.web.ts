import type { registerForPush as phone } from './push';

/** Browsers are sent no notifications. */
export const registerForPush: typeof phone = () => {};
