import { strings } from '@/core/localisation/strings';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import type { JobCardsStatus } from './records';

const { colors } = ThemeConstants;

interface JobCardStatusDesign {
  text: `jc_status_${'open' | 'in_progress' | 'on_hold' | 'on_cancelled' | 'completed'}`;
  /** In the editor's chooser. */
  name: string;
  column: string;
  chip: string;
  chipText: string;
  /** The editor's main button, and where it leads. A card without one is closed: it can't be dragged or changed. */
  main?: { label: string; leadsTo: JobCardsStatus };
}

/** In the order of the board's columns and of the chooser. */
export const jobCardStatuses: Record<JobCardsStatus, JobCardStatusDesign> = {
  OPEN: {
    text: 'jc_status_open',
    name: 'Open',
    column: colors.shopblue,
    chip: colors.chipBlueText,
    chipText: colors.chipBlue,
    main: { label: 'Start Job', leadsTo: 'IN_PROGRESS' },
  },
  IN_PROGRESS: {
    text: 'jc_status_in_progress',
    name: 'In-Progress',
    column: colors.chipYellowText,
    chip: colors.chipYellowText,
    chipText: colors.chipYellow,
    main: { label: 'Complete Job', leadsTo: 'COMPLETED' },
  },
  ON_HOLD: {
    text: 'jc_status_on_hold',
    name: 'On-Hold',
    column: colors.disableOrange,
    chip: colors.chipOrange,
    chipText: colors.leaveDeepOrange,
    main: { label: 'Resume Job', leadsTo: 'IN_PROGRESS' },
  },
  CANCELLED: { text: 'jc_status_on_cancelled', name: 'Cancelled', column: colors.chipRedText, chip: colors.chipRedText, chipText: colors.chipRed },
  COMPLETED: { text: 'jc_status_completed', name: 'Completed', column: colors.chipGreenText, chip: colors.chipGreenText, chipText: colors.chipGreen },
};
export const jobCardStatusOrder = Object.keys(jobCardStatuses) as JobCardsStatus[];

const known = (status: string): JobCardStatusDesign | undefined => jobCardStatuses[status as JobCardsStatus];

/** An unknown status looks like a completed one. */
export const designOf = (status: string) => known(status) ?? jobCardStatuses.COMPLETED;
export const isClosed = (status: string) => status === 'COMPLETED' || status === 'CANCELLED';

export function getDisplayStatus(status: string) {
  const design = known(status);
  return design && strings(design.text);
}

const workOrderStatuses = {
  OPEN: { text: 'wo_status_pending', chip: colors.chipRed },
  IN_PROGRESS: { text: 'wo_status_in_progress', chip: colors.chipOrange },
  ON_HOLD: { text: 'wo_status_on_hold', chip: colors.chipRed },
} as const;
const completedWorkOrder = { text: 'wo_status_completed', chip: colors.chipGreen } as const;

export const workOrderStatusOf = (status?: string) =>
  status && status in workOrderStatuses ? workOrderStatuses[status as keyof typeof workOrderStatuses] : completedWorkOrder;

const chip = { alignSelf: 'flex-start', borderRadius: 4, paddingHorizontal: 8, paddingVertical: 2 } as const;

export const getStatusColorStyle = (status: string) => ({ backgroundColor: designOf(status).column });
export const getStatusContainerStyle = (status: string) => ({ ...chip, backgroundColor: designOf(status).chip });
export const getStatusTextStyle = (status: string) => ({ color: designOf(status).chipText, textAlign: 'center' as const });
export const getWorkOrderStatusContainerStyle = (status?: string) => ({ ...chip, backgroundColor: workOrderStatusOf(status).chip });
export const getMaterialStatusContainerStyle = () => ({ ...chip, backgroundColor: colors.chipRed });
