import { signedIn } from '../guide/way';

const rightButton = 'actionsHeaderRightButtonAction';

const fields = signedIn('unitedKingdom').open('CustomFieldDimensionListScreen', { appName: 'ERP' });
const newField = fields.tap(rightButton);
const dropDown = fields.tap('customField_light');

const chooser = signedIn('unitedKingdom').open('ContactFormScreen').tap('customFieldChooser_CONTACT');
const chosen = chooser.tap('Delivery note', 'Garden size (m²)', 'Customer since', 'Account manager', 'Region', 'County', 'customFieldChooserDone');

export default {
  fields,
  'no fields': signedIn().open('CustomFieldDimensionListScreen'),
  'new field': newField.type('textInputViewFieldName', 'Gate code'),
  'new field, type': newField.tap('fieldTypeSelectTextAction'),
  'number field': fields.tap('Number', 'customField_potSize'),
  'date field': fields.tap('customField_customerSince'),
  'drop-down field': dropDown,
  options: dropDown.tap('fieldOptionsSelectTextAction'),
  modules: fields.tap('customField_deliveryNote', rightButton, 'moduleGroup_Sell'),

  chooser,
  'in a form, options': chosen.tap('regionSelectTextAction'),
  'in a form': chosen.type('textInputViewdeliveryNote', 'Side gate').tap('regionSelectTextAction', 'Wales').scroll(),
};
