import { accounts } from './accounts';
import { allotment } from './allotment';
import { attendance } from './attendance';
import { auth } from './auth';
import { bookkeeper } from './bookkeeper';
import { calendar } from './calendar';
import { contacts } from './contacts';
import { core } from './core';
import { crm } from './crm';
import { crmCards } from './crmCards';
import { crmContacts } from './crmContacts';
import { crmEmail } from './crmEmail';
import { crmForms } from './crmForms';
import { documentDesigner } from './documentDesigner';
import { documentEditor } from './documentEditor';
import { documentForm } from './documentForm';
import { documentLines } from './documentLines';
import { documentLists } from './documentLists';
import { documentScanner } from './documentScanner';
import { documents } from './documents';
import { documentViewer } from './documentViewer';
import { expenseClaims } from './expenseClaims';
import { expenses } from './expenses';
import { fixedAssets } from './fixedAssets';
import { goodsForm } from './goodsForm';
import { jobCards } from './jobCards';
import { journals } from './journals';
import { landing } from './landing';
import { leave } from './leave';
import { leaveTypes } from './leaveTypes';
import { notes } from './notes';
import { organisation } from './organisation';
import { payments } from './payments';
import { picking } from './picking';
import { pickPackShip } from './pickPackShip';
import { product } from './product';
import { productForm } from './productForm';
import { productPickers } from './productPickers';
import { registers } from './registers';
import { reports } from './reports';
import { returns } from './returns';
import { settings } from './settings';
import { shop } from './shop';
import { start } from './start';
import { stock } from './stock';
import { taxes } from './taxes';
import { team } from './team';
import { warehouses } from './warehouses';

/** All English texts: one table per feature, and no key in two of them. */
export const english = {
  ...start,
  ...core,
  ...calendar,
  ...accounts,
  ...attendance,
  ...expenses,
  ...goodsForm,
  ...journals,
  ...auth,
  ...bookkeeper,
  ...contacts,
  ...crm,
  ...crmCards,
  ...crmForms,
  ...crmContacts,
  ...documentDesigner,
  ...crmEmail,
  ...documentEditor,
  ...documentLines,
  ...documentForm,
  ...documentLists,
  ...documents,
  ...documentScanner,
  ...documentViewer,
  ...expenseClaims,
  ...jobCards,
  ...allotment,
  ...landing,
  ...leave,
  ...leaveTypes,
  ...taxes,
  ...team,
  ...notes,
  ...organisation,
  ...payments,
  ...picking,
  ...pickPackShip,
  ...product,
  ...productForm,
  ...productPickers,
  ...registers,
  ...reports,
  ...returns,
  ...fixedAssets,
  ...settings,
  ...shop,
  ...stock,
  ...warehouses,
};
