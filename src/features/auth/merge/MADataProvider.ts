/*
 * Checks what was typed about the other account and builds the request bodies from it, keeping no
 * state. The validators return the text key of the first fault, or undefined if there is none.
 * `createMergeProcessReq` extends the request that `getOtpRequest` built, so both name the account
 * alike.
 */
import { wholeNumber } from '@/core/format/phoneNumber';
import { isEmptyWithTrim } from '@/core/format/text';
import { isValidEmail } from '@/core/format/validation';
import type { TextKey } from '@/core/localisation/strings';
import type { MergeAccountRequest, ProcessMergeRequest } from '../data/IamUserApiClient';

export const MergeUsing = { Email: 0, Mobile: 1 } as const;
/**
 * Shares its name with the object above, so `MergeUsing` serves as a value and as the type 0 | 1.
 */
export type MergeUsing = (typeof MergeUsing)[keyof typeof MergeUsing];

/** How the other account is named, as typed. */
export interface OtherAccount {
  mergeUsing: MergeUsing;
  email: string;
  mobile: string;
  dialCode?: string;
}

/** What is wrong with the name of the other account. */
export function validateDataGenerateOtp({ mergeUsing, email, mobile, dialCode }: OtherAccount): TextKey | undefined {
  if (mergeUsing === MergeUsing.Email) return isValidEmail(email) ? undefined : 'Enter valid email address';
  // Checked before the number: if both are blank, only the dial code is reported.
  if (isEmptyWithTrim(dialCode)) return 'ma_select_dial_code';
  return isEmptyWithTrim(mobile) ? 'enter_mobile_number' : undefined;
}

/**
 * Counts what is left after trimming, so '12345 ' has 5 characters and fails.
 */
export const validateDataProcessMerge = (OTP: string): TextKey | undefined => (OTP.trim().length === 6 ? undefined : 'ma_invalid_otp');

export async function getOtpRequest({ mergeUsing, email, mobile, dialCode = '' }: OtherAccount): Promise<MergeAccountRequest> {
  // Only the field in use is sent; the other may still hold text from before a switch.
  return mergeUsing === MergeUsing.Email ? { email } : { contact: await wholeNumber(dialCode.trim(), mobile.trim()) };
}

export const createMergeProcessReq = (sentTo: MergeAccountRequest, otp: string, makePrimary: boolean): ProcessMergeRequest => ({
  ...sentTo,
  otp,
  makePrimary,
  isMobile: true,
});
