/** Texts of the core and its components, and the words that every feature uses. */
export const core = {
  cancel: 'Cancel',
  Cancel: 'Cancel',
} as const;
