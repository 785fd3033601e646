/*
 * Takes down why a deal was lost and gives the text to the caller's onDealLost. Closing the deal
 * is left to that callback, so this screen sends nothing.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { dimension } from '@/core/theme/ThemeConstants';
import { NoteInput } from '../notes/NoteInput';

export function DealLostReasonScreen({ route }: ScreenProps<'DealLostReasonScreen'>) {
  const close = useCloseScreen();
  // An earlier reason is there to be corrected. Without one the field starts empty.
  const [reason, setReason] = useState(route.params.reason ?? '');
  useEdited(reason);
  // A reason isn't required: an empty field is passed on as undefined, while "Too expensive" goes
  // out as typed. Cancel closes without calling onDealLost.
  const savePressed = useSingleTap(() => {
    route.params.onDealLost(reason || undefined);
    close();
  });
  return (
    <ScreenFrame title={strings('Deal Lost')}>
      <NoteInput value={reason} onChange={setReason} placeholder={strings('reason_for_deal_lost')} testID="reasonInput" />
      <View style={styles.buttons}>
        <WideButton text={strings('save')} onPress={savePressed} style={styles.half} testID="save" />
        <WideButton outlined text={strings('cancel')} onPress={close} style={styles.half} testID="cancel" />
      </View>
    </ScreenFrame>
  );
}

/**
 * pageColumn is spread first, so the values after it win.
 */
const styles = StyleSheet.create({
  buttons: { ...pageColumn, flexDirection: 'row', gap: dimension.verticalDefault, padding: dimension.horizontalDefault, paddingTop: 0 },
  half: { flex: 1 },
});
