/** The units of measure that every organisation has. */
export const uomData = ['HOUR', 'UNIT', 'KG', 'PIECES', 'NA', 'BOX', 'METER', 'DEFAULT'].map((name, index) => ({
  id: index + 1,
  name,
  description: name,
  isSystemGenerated: true,
  deleted: false,
  isDefault: name === 'UNIT',
  active: true,
}));
