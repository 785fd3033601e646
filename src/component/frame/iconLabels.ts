/*
 * Finds the words for an icon: a table gives the text key that `strings` turns into the label, and
 * an icon outside the table is called by its own name.
 */
import type { IconName } from '@/component/picture/Icon';
import { strings, type TextKey } from '@/core/localisation/strings';

/** What the buttons of title bars do, for those who hear the screen. */
const labels: { [Name in IconName]?: TextKey } = {
  'keyboard-arrow-left': 'icon_back',
  'arrow-back': 'icon_back',
  add: 'icon_add',
  attachment: 'icon_attachment',
  check: 'icon_done',
  close: 'icon_close',
  delete: 'icon_delete',
  done: 'icon_done',
  edit: 'icon_edit',
  'filter-list': 'icon_filter',
  'flight-takeoff': 'icon_leave',
  'highlight-off': 'icon_close',
  'insert-chart': 'icon_chart',
  repeat: 'icon_repeat',
  save: 'icon_save',
  search: 'icon_search',
  'select-all': 'icon_select_all',
  settings: 'icon_settings',
};

export function getIconLabel(iconName: IconName): string {
  const key = labels[iconName];
  // Without a key the name itself is read, untranslated: 'inventory-2' becomes 'inventory 2'.
  return key ? strings(key) : iconName.replaceAll('-', ' ');
}
