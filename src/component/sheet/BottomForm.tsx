import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DialogButton } from '@/component/button/DialogButton';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText } from '@/component/text/AppText';
import { dimension } from '@/core/theme/ThemeConstants';
import { Sheet } from './Sheet';

interface BottomFormProps {
  title: string;
  titleTestID?: string;
  /** The buttons at the foot, from left to right. */
  actions: { text: string; onPress(): void; quiet?: boolean; testID: string }[];
  /** A tap beside the form, or the back key. */
  onClose(): void;
  /** The fields, which stand side by side. */
  children: ReactNode;
}

/** A form of one row at the bottom of the screen. It shows for as long as it is drawn. */
export function BottomForm({ title, titleTestID, actions, onClose, children }: BottomFormProps) {
  return (
    <Sheet visibility onClose={onClose} label={title} testID="bottomFormOutside">
      <AppText kind="heading" role="heading" style={styles.title} testID={titleTestID}>
        {title}
      </AppText>
      <View style={styles.fields}>{children}</View>
      <AppDivider />
      <View style={styles.actions}>
        {actions.map((action) => (
          <DialogButton key={action.testID} {...action} />
        ))}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  title: { paddingTop: dimension.verticalLarge, paddingHorizontal: dimension.horizontalDefault },
  fields: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalSmall,
    paddingVertical: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalDefault,
  },
  actions: { flexDirection: 'row', justifyContent: 'flex-end', padding: dimension.horizontalExtraSmall },
});
