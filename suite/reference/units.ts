/*
 * Gives a new organisation each unit named in `systemUnitIds`, with UNIT as the default.
 */
import type { Seed } from '../engines/engines';
import { addUnit, systemUnitIds } from '../engines/units';

export const seedUnits: Seed = ({ records }, { id }) => {
  for (const name of Object.keys(systemUnitIds)) addUnit(records, id, { name, description: name, isSystemGenerated: true, isDefault: name === 'UNIT' });
};
