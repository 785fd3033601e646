import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { type JobCard, sameId } from './records';
import { getDisplayStatus } from './statuses';

/** To whom the work on the card is booked. */
export const hasSameOperator = (one: JobCard, other: JobCard) => sameId(one.operatorDetails?.operatorId, other.operatorDetails?.operatorId);

/** A colleague has changed the card since it was `seen`, and what the user asked for has not been done. */
export function tellOfChange({ documentSequenceCode: number, status }: JobCard, seen: JobCard) {
  const text =
    status === seen.status ? strings('jc_operator_changed', { number }) : strings('jc_status_changed', { number, status: getDisplayStatus(status) ?? status });
  showSingleActionAlertDialog(strings('please_note'), text, strings('ok'));
}
