/** The pages of the home, in their order. */
export const PageType = { SHOP: 0, APPS: 1, PROFILE: 2 } as const;
export type PageType = (typeof PageType)[keyof typeof PageType];
