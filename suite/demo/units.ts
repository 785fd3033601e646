/*
 * Adds four units of measure with their descriptions to the Indian business, one call of `addUnit`
 * for each entry.
 */
import { addUnit } from '../engines/units';
import type { DemoRecords } from './records';

const ofTheTeaHouse = { Gram: 'For spices and samples', Litre: 'Milk, syrups and brewed tea', Tin: 'A tin of 250 g', Chest: 'A plywood tea chest of 20 kg' };

export const demoUnits: DemoRecords = ({ records }, { india }) => {
  for (const [name, description] of Object.entries(ofTheTeaHouse)) addUnit(records, india, { name, description });
};
