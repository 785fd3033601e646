import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { JobCard } from './records';
import { getDisplayStatus } from './statuses';

/** A colleague was quicker, and what the user asked for has not been done. */
export const tellOfStatus = ({ documentSequenceCode: number, status }: JobCard) =>
  showSingleActionAlertDialog(strings('please_note'), strings('jc_status_changed', { number, status: getDisplayStatus(status) ?? status }), strings('ok'));
