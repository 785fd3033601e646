import { AppText } from '@/component/text/AppText';
import { roundQuantity, toAmount } from '@/core/format/quantity';
import { withOwnPoint } from '@/core/format/withOwnPoint';

interface LineWithUnit {
  productQuantity?: number | string | null;
  documentUOMSchemaDefinition?: { name?: string | null } | null;
  product?: { uomSchemaDto?: { baseUOM?: { name?: string | null } | null } | null } | null;
}

/** The unit of a line that isn't counted in its product's base unit, and how many of these it comes to: "Box (24 PCS)". */
export function getUOMSchemaView({ documentUOMSchemaDefinition: unit, productQuantity, product }: LineWithUnit, testIdSuffix: string | number = '') {
  if (!unit) return null;
  return (
    <AppText kind="caption" tone="secondary" testID={`uomSchemaText${testIdSuffix}`}>
      {`${unit.name ?? ''} (${withOwnPoint(roundQuantity(toAmount(productQuantity) || 1))} ${product?.uomSchemaDto?.baseUOM?.name ?? ''})`}
    </AppText>
  );
}
