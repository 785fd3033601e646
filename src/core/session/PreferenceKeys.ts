/** What the app keeps between its starts, as texts. */
export const PreferenceKeys = {
  /** The id token, in spite of its name. Its presence is what marks a stored session. */
  USER_ID_TOKEN: 'access_token',
  USER_ACCESS_TOKEN: 'user_access_token',
  REFRESH_TOKEN: 'refresh_token',
  LANGUAGE_CODE: 'languageCode',
  ZELK_USER: 'zelk_user',
  SELECTED_TENANT: 'selected_tenant',
  DEFAULT_ACCOUNTS: 'default_accounts',
  USER_FIRST_NAME: 'first_name',
  USER_LAST_NAME: 'last_name',
  USER_MOBILE_NUMBER: 'mobile_number',
  FIRST_TIME_OPEN: 'first_time_open',
  FIRST_TIME_MENU_CLICK: 'first_time_menu_click',
  GUIDELINE_SHOWN: 'guideline_shown',
  KEY_LAST_UPDATE_DIALOG_VERSION: 'last_update_dialog_version',
  APP_CATEGORY: 'app_category',
  ATTENDANCE_LATITUDE: 'AttendanceLatitude',
  ATTENDANCE_LONGITUDE: 'AttendanceLongitude',
  /** Written at the first start; deleting the app deletes it. */
  INSTALLED: 'installed',
} as const;
