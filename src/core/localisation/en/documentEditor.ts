/** The editor of documents, and the pickers that it lends to other features. */
export const documentEditor = {
  add: 'Add',
  show_suggestions: 'Show suggestions',
  hide_suggestions: 'Hide suggestions',

  // Taxes
  'Select Tax': 'Select a tax',
  sales_tax: 'Sales tax',
  purchase_tax: 'Purchase tax',
  new_custom_tax: 'New custom tax',
  tax_name: 'Tax name',
  'Tax Rate': 'Tax rate',
} as const;
