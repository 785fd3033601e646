/*
 * Checks the texts of the sign-in forms and words what is wrong with them. Each exported function
 * hands its text, its messages and, where there is one, its rule to `validate`, which reports a
 * missing text before a wrong one. The messages are looked up at each call, not when the module
 * loads.
 */
import { isEmptyWithTrim } from '@/core/format/text';
import { isValidEmail, isValidPassword } from '@/core/format/validation';
import { strings } from '@/core/localisation/strings';

export interface ValidationResult {
  isValid: boolean;
  /** What to show under the field. */
  error?: string;
}

type Text = string | null | undefined;

export const validateEmail = (text: Text) => validate(text, strings('email_required'), isValidEmail, strings('email_error_message'));

/** For a password that is being chosen. */
export const validatePassword = (text: Text) => validate(text, strings('password_required'), isValidPassword, strings('password_error_regex'));

/** For a password that exists: it may be older than the present rule. */
export const validatePasswordNoRegex = (text: Text) =>
  validate(text, strings('password_required'), ({ length }) => length >= 6, strings('password_error_message'));

export const validateUserName = (text: Text, message: string) => validate(text, message);

export const validateOrganizationName = (text: Text) => validate(text, strings('organization_name_required'));

/**
 * Any 6 characters will do, not just digits.
 */
export const validateVerificationCode = (text: Text) =>
  validate(text, strings('required', { field: strings('verification_code') }), ({ length }) => length === 6, strings('verification_code_error_message'));

/**
 * Without a rule, whatever isn't blank is valid, so `wrong` can be left out.
 */
function validate(text: Text, missing: string, accepts: (text: string) => boolean = () => true, wrong?: string): ValidationResult {
  if (isEmptyWithTrim(text)) return { isValid: false, error: missing };
  // The rule sees the text untrimmed, so a blank at the end can make it fail.
  return accepts(text ?? '') ? { isValid: true } : { isValid: false, error: wrong };
}
