/*
 * Draws one settings row from its item, for areas and switches alike, with a test id made from the
 * item's id, such as setting_UOM.
 */
import type { ReactNode } from 'react';
import { MenuRow } from '@/component/list/MenuRow';
import type { SettingItem } from '../data/settingItems';

interface SettingRowProps {
  item: SettingItem<string>;
  onPress?(): void;
  /** Stands in place of the arrow. */
  children?: ReactNode;
}

export const SettingRow = ({ item: { id, name, icon }, onPress, children }: SettingRowProps) => (
  <MenuRow icon={{ name: icon }} text={name} end={children} onPress={onPress} testID={`setting_${id}`} />
);
