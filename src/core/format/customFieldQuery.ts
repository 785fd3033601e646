/** The values that a user chose for custom fields, by module. */
export type CustomFieldFilter = Record<string, { code: string; value?: unknown; cfType: string }[]>;

/** The filter as lists of documents carry it in their address; nothing when no value was chosen. */
export function generateCustomFieldQuery(filter?: CustomFieldFilter): string | undefined {
  const chosen = Object.entries(filter ?? {}).flatMap(([module, fields]) =>
    fields.filter(({ value }) => value != null).map(({ value, code, cfType }) => ({ value, code, module: [module], attribute: cfType })),
  );
  // encodeURI leaves characters alone that would end the value within an address.
  return chosen.length ? encodeURI(JSON.stringify(chosen)).replace(/[&#+]/g, encodeURIComponent) : undefined;
}
