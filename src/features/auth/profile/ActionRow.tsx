import { MenuRow } from '@/component/list/MenuRow';
import type { IconChoice } from '@/component/picture/Icon';
import { useSingleTap } from '@/core/screen/useSingleTap';

export interface ActionRowProps {
  icon?: IconChoice;
  iconColor?: string;
  text: string;
  /** Opens another screen, which an arrow shows. */
  opens?(): void;
  /** Does anything else. Without either, the row only tells something. */
  onPress?(): void;
  testID: string;
}

/** A row of the account's and the app's settings. */
export function ActionRow({ icon, iconColor, text, opens, onPress = opens, testID }: ActionRowProps) {
  const press = useSingleTap(() => onPress?.());
  return (
    <MenuRow
      icon={icon && { ...icon, size: 22, color: iconColor }}
      text={text}
      lines={onPress ? undefined : 1}
      end={opens ? undefined : null}
      onPress={onPress && press}
      testID={testID}
    />
  );
}
