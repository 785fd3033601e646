import type { ChipColour } from '@/component/text/Chip';
import type { TextKey } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';

/** `NONE` stands for all of them in a filter, and is never sent. */
export const ClaimStatus = { PENDING: 'PENDING', APPROVED: 'APPROVED', DRAFT: 'DRAFT', REJECTED: 'REJECTED', NONE: 'NONE' } as const;
export type ClaimFilter = keyof typeof ClaimStatus;

export const StatusEnum = { Approved: 'Approved', Pending: 'Pending', Rejected: 'Rejected', Reimbursed: 'Reimbursed', Draft: 'Draft' } as const;

interface StatusDesign {
  status: string;
  /** On a claim's card and in the filter. */
  word: keyof typeof StatusEnum;
  /** In rows. */
  label: TextKey;
  message?: TextKey;
  colour: ChipColour;
  filter?: ClaimFilter;
  /** Its row on the dashboard, with a Feather icon. That of drafts shows only while there are any. */
  row?: { icon: string; color: string };
}

const { orange, green, red } = colors;

export const claimStatuses: StatusDesign[] = [
  { status: 'DRAFT', word: 'Draft', label: 'draft', colour: 'blue', filter: 'DRAFT', row: { icon: 'edit-3', color: colors.chipBlue } },
  {
    status: 'PENDING',
    word: 'Pending',
    label: 'pending',
    message: 'pending_approval',
    colour: 'yellow',
    filter: 'PENDING',
    row: { icon: 'clock', color: orange },
  },
  {
    status: 'APPROVED',
    word: 'Approved',
    label: 'approved',
    message: 'claim_approved',
    colour: 'green',
    filter: 'APPROVED',
    row: { icon: 'check-circle', color: green },
  },
  {
    status: 'REJECTED',
    word: 'Rejected',
    label: 'rejected',
    message: 'claim_rejected',
    colour: 'red',
    filter: 'REJECTED',
    row: { icon: 'calendar', color: red },
  },
  { status: 'REIMBURSED', word: 'Reimbursed', label: 'reimbursed', message: 'claim_reimbursed', colour: 'grey' },
];

export const findStatus = (status?: string | null) => claimStatuses.find((design) => design.status === status);
