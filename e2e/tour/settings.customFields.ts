/*
 * Names ways through defining custom fields and filling them in on a contact form or an invoice
 * line. The field list and forms share the British organisation, because the fields used in the
 * forms are those it defines; the default one shows the empty list. The mandatory entries first
 * alter the demo's fields and then open their forms.
 */
import { AppModules } from '@/core/constants/AppModules';
import { customFieldsOf } from '../../suite/engines/customFields';
import { signedIn } from '../guide/way';

const rightButton = 'actionsHeaderRightButtonAction';

const fields = signedIn('unitedKingdom').open('CustomFieldDimensionListScreen', { appName: 'ERP' });
const newField = fields.tap(rightButton);
const dropDown = fields.tap('customField_light');

const chooser = signedIn('unitedKingdom').open('ContactFormScreen').tap('customFieldChooser_CONTACT');
/**
 * Six fields are ticked and confirmed together, which puts them on the form; the entries below can
 * then open Region or type into the delivery note.
 */
const chosen = chooser.tap('Delivery note', 'Garden size (m²)', 'Customer since', 'Account manager', 'Region', 'County', 'customFieldChooserDone');

/** A new invoice's line and a new contact, where "Light" and "Region" are mandatory. */
const demanding = signedIn('unitedKingdom').given(({ records, tenantId }) => {
  // The stored fields are changed in place before a form opens. Region also gets the default
  // 'Wales', so it can start filled, while Light is given none here and still has to be answered.
  for (const field of customFieldsOf(records, tenantId).rows) {
    if (field.code === 'light') field.mandatory = true;
    if (field.code === 'region') Object.assign(field, { mandatory: true, defaultValue: 'Wales' });
  }
});

export default {
  fields,
  'no fields': signedIn().open('CustomFieldDimensionListScreen'),
  'new field': newField.type('textInputViewFieldName', 'Gate code'),
  'new field, type': newField.tap('fieldTypeSelectTextAction'),
  'number field': fields.tap('Number', 'customField_potSize'),
  'date field': fields.tap('customField_customerSince'),
  'drop-down field': dropDown,
  options: dropDown.tap('fieldOptionsSelectTextAction'),
  'options, one added': dropDown.tap('fieldOptionsSelectTextAction', 'addFieldOption'),
  modules: fields.tap('customField_deliveryNote', rightButton, 'moduleGroup_Sell'),

  chooser,
  'in a form, options': chosen.tap('regionSelectTextAction'),
  'in a form': chosen.type('textInputViewdeliveryNote', 'Side gate').tap('regionSelectTextAction', 'Wales').scroll(),
  'in a form, mandatory': demanding.open('ContactFormScreen').tap('customFieldChooser_CONTACT'),
  'in a line, mandatory': demanding.open('AddProductScreen', { type: AppModules.Product, documentType: AppModules.SalesInvoice, callback() {} }).scroll(),
};
