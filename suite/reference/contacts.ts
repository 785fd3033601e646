/*
 * Gives a new organisation its first payment terms, deductee types and business units, and lists
 * the reasons for tax exemption.
 */
import { businessUnitsOf, deducteeTypesOf, paymentTermsOf } from '../engines/contacts';
import type { Seed } from '../engines/engines';

/**
 * Ids follow from the position, counted from 1: Resale is 4. A reason added anywhere but at the
 * end renumbers those after it.
 */
export const exemptionReasons = ['Charitable organization', 'Educational institution', 'Federal government', 'Resale', 'State or local government'].map(
  (reason, index) => ({ id: index + 1, reason }),
);

export const seedContacts: Seed = ({ records }, { id }) => {
  const terms = paymentTermsOf(records, id);
  terms.add({ termName: 'Due on Receipt', termDays: 0, systemGenerated: true });
  terms.add({ termName: 'NET 15', termDays: 15, systemGenerated: true });
  terms.add({ termName: 'NET 30', termDays: 30, systemGenerated: true });

  deducteeTypesOf(records, id).add({ code: 'IND', type: 'Individual' });
  deducteeTypesOf(records, id).add({ code: 'CO', type: 'Company' });

  for (const businessUnitName of ['Ministry of Education', 'National Parks Board']) businessUnitsOf(records, id).add({ businessUnitName });
};
