import { settings } from '@/core/settings';

export const AppConstants = {
  /** How long a screen waits after the last change of a search text or the like before it acts on it, in milliseconds. */
  DebounceTimeout: 500,
  DecimalPlaces: 2,
  /** The tax residency that the id token names. Country codes of other sources are in capitals. */
  TaxComplianceCode: { IN: 'in', US: 'us', ID: 'id', UAE: 'ae', MY: 'my', PH: 'ph', SG: 'sg', CA: 'ca', AU: 'au', NZ: 'nz', UK: 'uk' },
  Events: { Logout401: 'Logout401' },
  /** What a barcode look-up answers when no product carries the code. */
  ProductNotFound: 404,
  /** What a field with the number pad accepts; some keyboards send the backspace as a character. */
  // biome-ignore lint/suspicious/noControlCharactersInRegex: the backspace is meant
  RegexNumber: /^[0-9\u0008]+$/,
  LocalStorageKeys: {
    ZelkBiometricStatus: 'ZelkBiometricStatus',
    SocialLoginStatus: 'SocialLoginStatus',
  },
  Api: { Default_Limit: 10 },
  /** How many digits an Indian mobile number has. Numbers of other countries are not counted. */
  AllowedMobileNumberDigits: 10,
} as const;

/** The countries with rules of their own in the app. */
export const TaxComplianceSupported = ['in', 'us', 'ae', 'my', 'id', 'ph', 'sg', 'ca', 'au', 'nz', 'uk'] as const;
export type TaxComplianceCode = (typeof TaxComplianceSupported)[number];

/** The web applications whose pages receive the session cookie. */
export const CookiesURLS = [settings.ERP_WEB_UI_URL, settings.PEOPLE_VEXA_URL, settings.CRM_VEXA_URL];

/** What a page of the suite's web applications asks of the app that shows it. */
export const WEB_VIEW_ACTIONS = {
  HOME: 'HOME',
  SCANNER: 'SCANNER',
  ATTENDANCE: 'ATTENDANCE',
  CYCLE_COUNT: 'CYCLE_COUNT',
  SWITCH_TENANT: 'SWITCH_TENANT',
  DOC_BARCODE_SCANNER: 'DOC_BARCODE_SCANNER',
  MRP: 'MRP',
  APP_SETTINGS: 'APP_SETTINGS',
  MOBILE_PRINT: 'MOBILE_PRINT',
  APP_BARCODE_SCANNER: 'APP_BARCODE_SCANNER',
} as const;

/** How an organisation rounds the totals of its documents. */
export const ROUNDING_METHOD = { ROUND_OFF: 'ROUND_OFF', ROUND_UP: 'ROUND_UP', ROUND_DOWN: 'ROUND_DOWN' } as const;

/** Modules that the custom-field form leaves out of its general group. */
export const CustomFieldModulesNotSupported = ['JOBWORKOUTORDER', 'JOBWORKOUTSTOCKTRANSFER'];

/** Page formats of label templates, in inches. */
export const THREE_FIVE = 'three_five';
export const FOUR_SIX = 'four_six';
