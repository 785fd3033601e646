/*
 * Supplies the entries of the MRP menu and of the list's action menu, each with a fixed code to
 * tell it by. They are functions so that strings is asked at each call, not once at loading.
 */
import { strings } from '@/core/localisation/strings';

export const MRPOPTIONS = { WORK_ORDERS: 'WORK_ORDERS', JOB_CARDS: 'JOB_CARDS' } as const;
export const MRPActionType = { ALLOCATE_MATERIAL: 'ALLOCATE_MATERIAL', CANCEL: 'CANCEL' } as const;

export const getMRPItems = () =>
  [
    { id: MRPOPTIONS.WORK_ORDERS, name: strings('title_work_orders'), icon: 'order-bool-descending-variant' },
    { id: MRPOPTIONS.JOB_CARDS, name: strings('title_job_card'), icon: 'wrench-outline' },
  ] as const;

export const getMRPListActions = () => [
  { action: MRPActionType.ALLOCATE_MATERIAL, name: strings('title_allocate_material') },
  { action: MRPActionType.CANCEL, name: strings('cancel'), isCancel: true },
];
