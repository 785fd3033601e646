/*
 * Maps job card and work order statuses to texts and colours and, for a job card, to the step its
 * main button takes. The job card table drives the rest: its key order is the order of the
 * columns, and the style helpers look a status up through `designOf`, which has a fallback. Work
 * orders have a smaller table of their own, with the completed look for whatever isn't listed.
 */
import { strings, type TextKey } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';
import type { JobCardsStatus } from './records';

interface JobCardStatusDesign {
  text: TextKey;
  /** In the editor's chooser. */
  choice: TextKey;
  /** Over the board's column. */
  heading: TextKey;
  column: string;
  chip: string;
  chipText: string;
  /** The editor's main button, and where it leads. A card without one is closed: it can't be dragged or changed. */
  main?: { label: TextKey; leadsTo: JobCardsStatus };
}

/** In the order of the board's columns and of the chooser. */
export const jobCardStatuses: Record<JobCardsStatus, JobCardStatusDesign> = {
  OPEN: {
    text: 'jc_status_open',
    choice: 'jc_status_open',
    heading: 'jc_column_open',
    column: colors.shopblue,
    chip: colors.chipBlueText,
    chipText: colors.chipBlue,
    main: { label: 'jc_start', leadsTo: 'IN_PROGRESS' },
  },
  IN_PROGRESS: {
    text: 'jc_status_in_progress',
    choice: 'jc_choose_in_progress',
    heading: 'jc_column_in_progress',
    column: colors.chipYellowText,
    chip: colors.chipYellowText,
    chipText: colors.chipYellow,
    main: { label: 'jc_complete', leadsTo: 'COMPLETED' },
  },
  ON_HOLD: {
    text: 'jc_status_on_hold',
    choice: 'jc_choose_on_hold',
    heading: 'jc_column_on_hold',
    column: colors.disableOrange,
    chip: colors.chipOrange,
    chipText: colors.chipYellowText,
    main: { label: 'jc_resume', leadsTo: 'IN_PROGRESS' },
  },
  CANCELLED: {
    text: 'jc_status_on_cancelled',
    choice: 'jc_status_on_cancelled',
    heading: 'jc_column_cancelled',
    column: colors.chipRedText,
    chip: colors.chipRedText,
    chipText: colors.chipRed,
  },
  COMPLETED: {
    text: 'jc_status_completed',
    choice: 'jc_status_completed',
    heading: 'jc_column_completed',
    column: colors.chipGreenText,
    chip: colors.chipGreenText,
    chipText: colors.chipGreen,
  },
};
/**
 * String keys like these keep the order in which they are written, so moving an entry in the table
 * moves its column.
 */
export const jobCardStatusOrder = Object.keys(jobCardStatuses) as JobCardsStatus[];

/**
 * The cast lets any text be looked up, and the return type makes callers deal with a missing
 * entry.
 */
const known = (status: string): JobCardStatusDesign | undefined => jobCardStatuses[status as JobCardsStatus];

/** An unknown status looks like a completed one. */
export const designOf = (status: string) => known(status) ?? jobCardStatuses.COMPLETED;
/**
 * These are the two statuses without a `main` button in the table, and both places have to change
 * together. An unknown status has the completed look, yet isn't closed here.
 */
export const isClosed = (status: string) => status === 'COMPLETED' || status === 'CANCELLED';

/**
 * Goes without the fallback of `designOf`: an unknown status gives undefined, and `tellOfChange`
 * then shows the raw status.
 */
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

/**
 * A missing status gets the completed design, and so does a cancelled one.
 */
export const workOrderStatusOf = (status?: string) =>
  status && status in workOrderStatuses ? workOrderStatuses[status as keyof typeof workOrderStatuses] : completedWorkOrder;

const chip = { alignSelf: 'flex-start', borderRadius: 8, paddingHorizontal: 8, paddingVertical: 2 } as const;

export const getStatusColorStyle = (status: string) => ({ backgroundColor: designOf(status).column });
export const getStatusContainerStyle = (status: string) => ({ ...chip, backgroundColor: designOf(status).chip });
/**
 * The literal type is needed, as a style doesn't accept a plain string for textAlign.
 */
export const getStatusTextStyle = (status: string) => ({ color: designOf(status).chipText, textAlign: 'center' as const });
export const getWorkOrderStatusContainerStyle = (status?: string) => ({ ...chip, backgroundColor: workOrderStatusOf(status).chip });
export const getMaterialStatusContainerStyle = () => ({ ...chip, backgroundColor: colors.chipRed });
