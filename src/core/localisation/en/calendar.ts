/** The names of months and weekdays. Dates themselves keep their formats in every language. */
export const calendar = {
  calendar_month: '{month} {year}',
  // Read out by screen readers
  calendar_day: '{day} {month} {year}',

  month_january: 'January',
  month_february: 'February',
  month_march: 'March',
  month_april: 'April',
  month_may: 'May',
  month_june: 'June',
  month_july: 'July',
  month_august: 'August',
  month_september: 'September',
  month_october: 'October',
  month_november: 'November',
  month_december: 'December',

  month_short_january: 'Jan',
  month_short_february: 'Feb',
  month_short_march: 'Mar',
  month_short_april: 'Apr',
  month_short_may: 'May',
  month_short_june: 'Jun',
  month_short_july: 'Jul',
  month_short_august: 'Aug',
  month_short_september: 'Sep',
  month_short_october: 'Oct',
  month_short_november: 'Nov',
  month_short_december: 'Dec',

  weekday_sunday: 'Sunday',
  weekday_monday: 'Monday',
  weekday_tuesday: 'Tuesday',
  weekday_wednesday: 'Wednesday',
  weekday_thursday: 'Thursday',
  weekday_friday: 'Friday',
  weekday_saturday: 'Saturday',

  // Above the columns of a calendar: three letters at most
  weekday_short_sunday: 'Su',
  weekday_short_monday: 'Mo',
  weekday_short_tuesday: 'Tu',
  weekday_short_wednesday: 'We',
  weekday_short_thursday: 'Th',
  weekday_short_friday: 'Fr',
  weekday_short_saturday: 'Sa',
} as const;
