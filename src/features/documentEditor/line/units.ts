/*
 * Lists the units that a product can be traded in, tells which one a line has, and writes the unit
 * fields of a finished line. A conversion definition on the line means another unit; without one
 * the line is in the product's own.
 */
import { strings } from '@/core/localisation/strings';
import type { DocumentLine, LineUnit } from '@/features/documents/data/DocumentLine';
import type { LineProduct } from '@/features/documents/data/embeddedRecords';
import { getDocumentItemPrice, getDocumentItemQuantity, toBaseUnits } from '@/features/documents/data/lines/quantities';

export interface UnitChoice {
  /** That of the unit of measure. */
  id: number;
  title: string;
  /** Null for the product's own. */
  unit: LineUnit | null;
}

/** The product's own unit, then the others that it is traded in. `names` are the organisation's units. */
export function unitChoices(product: LineProduct | null | undefined, names: { id: number; name: string }[]): UnitChoice[] {
  const schema = product?.uomSchemaDto;
  if (!schema?.baseUOM) return [];
  const base = schema.baseUOM;
  // The title tells what one such unit holds: if it makes 12 kg, "Box (12 kg)". `toPrecision(6)`
  // gives "12.0000", and `Number` drops the zeros again. A definition without any name is left
  // out.
  const others = (schema.uomSchemaDefinitions ?? []).flatMap(({ uid, sourceUOM, sourceConversionFactor, sinkUOM, sinkConversionFactor, name: own }) => {
    const name = names.find(({ id }) => id === sinkUOM)?.name ?? own;
    const unit = { uid, sourceUOM, sourceConversionFactor, sinkUOM, sinkConversionFactor, isBaseUom: false, name, schemaId: schema.id };
    return name ? [{ id: sinkUOM, title: `${name} (${Number(toBaseUnits(1, unit).toPrecision(6))} ${base.name})`, unit }] : [];
  });
  return [{ id: base.id, title: `${base.name} (${strings('default')})`, unit: null }, ...others];
}

/**
 * Matches an `id` from `unitChoices`, and is undefined if neither a definition nor a base unit
 * exists.
 */
export const chosenUnitId = (line: DocumentLine, product?: LineProduct | null) =>
  line.documentUOMSchemaDefinition?.sinkUOM ?? product?.uomSchemaDto?.baseUOM?.id;

/** What a finished line says of its unit. */
export function unitFields(line: DocumentLine, product?: LineProduct | null): DocumentLine {
  const unit = line.documentUOMSchemaDefinition;
  if (unit) return { documentUom: unit.sinkUOM, uomQuantity: getDocumentItemQuantity(line), uomUnitPrice: line.uomUnitPrice ?? getDocumentItemPrice(line) };
  // A quantity of 0 becomes 1 here too, not just a missing one.
  const uomQuantity = line.productQuantity || 1;
  if (product?.uomSchemaDto) return { documentUOMSchemaDefinition: null, documentUom: product.stockUom, uomQuantity, uomUnitPrice: 0 };
  return { uomQuantity, uomUnitPrice: line.unitPrice ?? 0 };
}
