/**
 * One fixed password, kept as a constant for demo code to share.
 */
export const demoPassword = 'Demo@1234';
