/** Which of a contact's two accounts is picked. */
export const AccountSelectionScreenType = { ACCOUNT_PAYABLE: 0, ACCOUNT_RECEIVABLE: 1 } as const;
export type AccountSelectionScreenType = (typeof AccountSelectionScreenType)[keyof typeof AccountSelectionScreenType];
