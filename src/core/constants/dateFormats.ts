/** Patterns of `formatDate` and its readers. */
export const AppDateFormat = {
  DisplayDateFormat: 'DD MMM YYYY',
  EventDateFormat: 'hh:mm A, MMMM DD, YYYY',
  Format_DD_MM_YYYY: 'DD-MM-YYYY',
  Format_YYYY_MM_DD: 'YYYY-MM-DD',
  Format_YYYY_DOT_MM_DOT_DD: 'DD.MM.YYYY',
  ServerDefaultRequestFormat: 'DD-MM-YYYY',
  DisplayTimeFormat: 'hh:mm A',
  DisplayDateTimeFormat: 'DD MMM YYYY hh:mm A',
  AttendanceDataTimeFormat: 'YYYY-MM-DD HH:mm',
} as const;

/** The date formats that an organisation can choose, in the order in which they are offered and as the server keeps them. Screens show them in capitals. */
export const DateFormatList = {
  D_MMM_YYYY: 'd-mmm-yyyy',
  DD_MM_YYYY: 'dd-mm-yyyy',
  YYYY_MM_DD: 'yyyy-mm-dd',
  MM_DD_YYYY: 'mm-dd-yyyy',
  /** In capitals, since custom fields also write their dates with it as a pattern, where "mm" would be minutes. */
  MM_DD_YYYY1: 'MM/DD/YYYY',
  DD_MM_YYYY1: 'dd/mm/yyyy',
} as const;
