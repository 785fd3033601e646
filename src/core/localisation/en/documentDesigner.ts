export const documentDesigner = {
  designer_orders: 'Orders',
  document_designer_title: 'designer',
  information: 'Information',
  this_document_designer_template_is_saved: 'Your form is saved. Documents of this type are now printed and shared through it.',
  designer_empty_label: 'Empty text',
  designer_smaller: 'Smaller',
  designer_larger: 'Larger',
  designer_bold: 'Bold',
  designer_italic: 'Italic',
  designer_type: 'Change the text',
  designer_choose_picture: 'Choose a picture',
} as const;
