/*
 * Builds the rows of the settings' action sheets. Each getter names its actions in display order,
 * and rows gives each one its label and its cancel flag, so the wording is looked up when a sheet
 * is asked for and not when the module loads.
 */
import { BottomListActionType } from '@/core/constants/AppModules';
import { strings, type TextKey } from '@/core/localisation/strings';
import { TDSSetupOptions } from './settingItems';

const { ACTIVATE, DEACTIVATE, EDIT, DELETE, CANCEL, DAILY, WEEKLY, MONTHLY } = BottomListActionType;

type ActionType = (typeof BottomListActionType)[keyof typeof BottomListActionType];

/** A row of an action sheet of the settings. */
export interface BottomListAction {
  action: ActionType;
  name: string;
  isCancel?: boolean;
}

const texts: Record<ActionType, TextKey> = {
  [ACTIVATE]: 'activate',
  [DEACTIVATE]: 'deactivate',
  [EDIT]: 'Edit',
  [DELETE]: 'delete',
  [CANCEL]: 'Cancel',
  [DAILY]: 'daily',
  [WEEKLY]: 'weekly',
  [MONTHLY]: 'monthly_',
};

/**
 * Sets isCancel on each row, so it is false rather than absent for ordinary actions.
 */
const rows = (...actions: ActionType[]): BottomListAction[] => actions.map((action) => ({ action, name: strings(texts[action]), isCancel: action === CANCEL }));

export const getUOMListActions = () => rows(EDIT, DELETE);
export const getTaxListActions = () => rows(ACTIVATE, DEACTIVATE);
/**
 * Offers only the change that is possible: an active agency gets EDIT and DEACTIVATE, an inactive
 * one EDIT and ACTIVATE.
 */
export const getTaxAgencyListActions = (active: boolean) => rows(EDIT, active ? DEACTIVATE : ACTIVATE);
export const getUpdateFrequencies = () => rows(DAILY, WEEKLY, MONTHLY);

/**
 * Only the rates can be edited from their sheet; the other two TDS lists offer deletion alone,
 * next to CANCEL.
 */
export const getTDSSetupListActions = (option: TDSSetupOptions) => (option === TDSSetupOptions.TDS_RATES ? rows(EDIT, DELETE, CANCEL) : rows(DELETE, CANCEL));
