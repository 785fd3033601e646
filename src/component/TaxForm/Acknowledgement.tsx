/*
 * Shows a centred dialog whose confirm button stays disabled until a box is ticked. The tick is
 * its only state and goes when it unmounts, so each showing asks anew. The sheet is permanently
 * visible: the owner opens the dialog by rendering it and must stop doing so in `onConfirm` and
 * `onCancel`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DialogButton } from '@/component/button/DialogButton';
import { TickRow } from '@/component/form/TickRow';
import { AppDivider } from '@/component/frame/AppDivider';
import { Sheet } from '@/component/sheet/Sheet';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';

interface AcknowledgementProps {
  title: string;
  text: string;
  tick: string;
  /**
   * Can be reached only while the box is ticked; taking the tick away disables the button again.
   */
  onConfirm(): void;
  onCancel(): void;
}

/** Asks the user to read something and to say so before a change counts. Only its buttons close it. */
export function Acknowledgement({ title, text, tick, onConfirm, onCancel }: AcknowledgementProps) {
  const [ticked, setTicked] = useState(false);
  // The empty `onClose` ignores the sheet's own wish to close, so the owner hears of every outcome
  // through one of the two callbacks.
  return (
    <Sheet visibility onClose={() => {}} place="centre" label={title} style={styles.card}>
      <AppText kind="heading" role="heading" style={styles.title}>
        {title}
      </AppText>
      <AppDivider />
      <AppText kind="detail" tone="secondary" style={styles.text}>
        {text}
      </AppText>
      <View style={styles.tick}>
        <TickRow text={tick} ticked={ticked} onChange={setTicked} testID="acknowledgementCheckBox" />
      </View>
      <View style={styles.buttons}>
        <DialogButton text={strings('Cancel')} quiet onPress={onCancel} />
        <DialogButton text={strings('confirm')} onPress={onConfirm} disabled={!ticked} />
      </View>
    </Sheet>
  );
}

/**
 * The card takes 88% of the width up to 440: about 317 on a screen of 360, and the full 440 from
 * 500 on.
 */
const styles = StyleSheet.create({
  card: { width: '88%', maxWidth: 440 },
  title: { padding: dimension.horizontalDefault, textAlign: 'center' },
  text: { padding: dimension.horizontalDefault, lineHeight: 20 },
  tick: { paddingHorizontal: dimension.horizontalDefault },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', padding: dimension.horizontalDefault, gap: dimension.horizontalSmall },
});
