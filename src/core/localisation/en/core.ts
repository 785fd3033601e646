/** Texts of the core and its components, and the words that every feature uses. */
export const core = {
  cancel: 'Cancel',
  Cancel: 'Cancel',

  type_here: 'Type here',
  clear: 'Clear',
  label_title_custom_field_list: 'Custom field',

  icon_add: 'Add',
  icon_attachment: 'Attachments',
  icon_back: 'Back',
  icon_chart: 'Show the chart',
  icon_close: 'Close',
  icon_delete: 'Delete',
  icon_done: 'Done',
  icon_edit: 'Edit',
  icon_filter: 'Filter',
  icon_leave: 'Leave',
  icon_repeat: 'Repeat',
  icon_save: 'Save',
  icon_search: 'Search',
  icon_select_all: 'Select all',
  icon_settings: 'Settings',
} as const;
