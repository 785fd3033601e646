import type { ComponentProps } from 'react';
import { strings } from '@/core/localisation/strings';
import { SheetRow } from './SheetRow';

interface Named {
  code?: string | null;
  name?: string | null;
}

interface WarehouseRowProps<Warehouse> extends Omit<ComponentProps<typeof SheetRow<Warehouse>>, 'label' | 'title' | 'value' | 'nameOf' | 'isChosen'> {
  /** "Warehouse" without it. */
  label?: string;
  /** The chosen one, which need not be among the options. */
  warehouse?: Named;
}

/** A row with the sheet in which a warehouse is chosen. */
export function WarehouseRow<Warehouse extends Named>({ label = strings('warehouse'), warehouse, ...row }: WarehouseRowProps<Warehouse>) {
  return (
    <SheetRow<Warehouse>
      {...row}
      label={label}
      title={strings('select_warehouse')}
      value={warehouse?.name}
      nameOf={({ name }) => name ?? ''}
      isChosen={({ code }) => code === warehouse?.code}
      disableIcon={row.disabled}
    />
  );
}
