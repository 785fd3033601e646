import { DateFormatList } from '@/core/constants/dateFormats';
import { formatDate, getDateFromDatePicker, getDateFromString, getDisplayDate } from '@/core/format/dates';

/** Custom fields hold their dates month first, whatever the organisation's format. */
const stored = DateFormatList.MM_DD_YYYY1;

export const readStoredDate = (text?: string | null) => getDateFromString(text, stored);

/** From the organisation's format, in which the date row reports. */
export const toStoredDate = (picked: string) => formatDate(getDateFromDatePicker(picked), stored);

/** In the organisation's format; what is no such date stays as it is. */
export const showStoredDate = (text: string) => getDisplayDate(readStoredDate(text)) || text;
