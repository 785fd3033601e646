/** What can be said before any screen has been loaded: by the lock, and in place of a screen. Only this table is in a browser's first script. */
export const start = {
  Error: 'Error',
  screen_not_shown: 'This page could not be shown.',
  try_again: 'Try again',
  ok: 'OK',
  icon_back: 'Back',
  biometric_touch_id: 'Touch ID',
  biometric_face_id: 'Face ID',
  biometric_biometric: 'Biometrics',
  biometric_unavailable: 'Biometrics are not available on this device',
  biometric_login_header: 'Confirm that it is you',
  biometric_fallback: 'Not now',
  biometric_app_is_locked: '{appName} is locked',
  biometric_app_unlock: 'Use {hardware} to unlock {appName}',
  biometric_unlock_link_text: 'Unlock with {hardware}',
  no_internet: 'No Internet Connection',
  no_internet_repeat: 'Try Again',
  // To who has changed something, or only looked something up
  no_answer_came: 'No answer came. If you were saving something, look whether it was saved before you try again.',
  failed_for_once: 'Something went wrong, Please try this again.',
} as const;
