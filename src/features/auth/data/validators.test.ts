/*
 * Runs each validator on a text and compares the whole result; a row without an error expects a
 * valid one.
 */
import { expect, test } from 'vitest';
import { validateEmail, validatePassword, validatePasswordNoRegex, validateVerificationCode } from './validators';

// Blanks count towards the length: "  four" has 6 characters and passes. "seven77" has 7, one too
// few for a new password.
test.each([
  [validateEmail, '  ', 'Enter your email address'],
  [validateEmail, 'asha@chai.example ', 'This is not a valid email address'],
  [validateEmail, 'ASHA@CHAI.EXAMPLE', undefined],
  [validatePasswordNoRegex, 'short', 'A password has at least 6 characters'],
  [validatePasswordNoRegex, '  four', undefined],
  [validatePassword, 'seven77', 'Use 8 to 72 characters, with no blank at either end'],
  [validateVerificationCode, '', 'Verification code is required'],
  [validateVerificationCode, '12345', 'The code has 6 characters'],
  [validateVerificationCode, '12 345', undefined],
])('%o says of "%s": %s', (validate, text, error) => expect(validate(text)).toEqual({ isValid: !error, ...(error && { error }) }));
