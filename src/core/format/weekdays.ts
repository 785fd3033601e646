const names = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];

/** 1 for Monday to 6 for Saturday, 0 for Sunday and for what is no weekday. */
export const getSelectedDay = (name?: string | null) => Math.max(names.indexOf(name?.toUpperCase() ?? ''), 0);
export const getSelectedDayName = (day: number) => names[day] ?? 'SUNDAY';
