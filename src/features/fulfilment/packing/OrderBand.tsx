/*
 * Draws one block with the order number and the warehouse name; a null, missing or empty value
 * shows as a dash.
 */
import { FormBlock } from '@/component/form/FormBlock';
import { titleDataRowView } from '@/component/text/titleDataView';
import { strings } from '@/core/localisation/strings';

/** Which order is packed or shipped, and where. */
export function OrderBand({ order, warehouse }: { order?: string | null; warehouse?: string | null }) {
  return <FormBlock spaced>{titleDataRowView(strings('order_number'), order || '-', strings('warehouse'), warehouse || '-')}</FormBlock>;
}
