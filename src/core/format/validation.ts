/**
 * Tells by its form alone whether a text can be an e-mail address or a password.
 */
const run = String.raw`[^<>()[\]\\.,;:\s@"]+`;
const localPart = String.raw`(${run}(\.${run})*|".+")`;
const domain = String.raw`(\[\d{1,3}(\.\d{1,3}){3}\]|([a-z\d-]+\.)+[a-z]{2,})`;
const email = new RegExp(`^${localPart}@${domain}$`);

/**
 * The domain pattern knows small letters only, hence the lowering.
 */
export const isValidEmail = (text?: string | null) => email.test((text ?? '').toLowerCase());

/** 8 to 72 characters, without blanks around them. */
export const isValidPassword = (text?: string | null) => !!text && text.length >= 8 && text.length <= 72 && text.trim() === text;
