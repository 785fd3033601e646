/*
 * Draws the rows of the leave form for one end of the range and for one attached document. The
 * rows keep no state: they show what they are given and report taps through callbacks. An end
 * arrives already settled, so a locked one is whole and shows a single disabled switch.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { MultiTextSwitchView } from '@/component/form/MultiTextSwitchView';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { getDisplayDate } from '@/core/format/dates';
import { humanFileSize } from '@/core/format/fileSize';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { LeaveDocument } from '../data/leaveRecords';
import type { SettledEnd } from './leaveRange';
import type { Half } from './leaveValues';

interface EndRowsProps {
  /**
   * Also the stem of the test ids: fromDate gives fromDateHalf and fromDateAmPmID.
   */
  name: 'fromDate' | 'toDate';
  end: SettledEnd;
  /** A single day needs none. */
  label?: string;
  /**
   * Gets just the field whose switch moved, so the caller has to merge it into the half it holds.
   */
  onChange(half: Partial<Half>): void;
}

/** The whole day or a half, and then which. */
export function EndRows({ name, end: { date, whole, secondHalf, locked }, label, onChange }: EndRowsProps) {
  // Switching to the whole day hides the second switch but sends no secondHalf, so its position is
  // there again when a half is chosen. The label is joined to the date without a space and must
  // bring its own.
  return (
    <>
      {!!label && (
        <AppText kind="caption" tone="secondary" style={styles.label}>
          {label + getDisplayDate(date)}
        </AppText>
      )}
      <MultiTextSwitchView
        leftText={strings('half_day')}
        rightText={strings('whole_day')}
        isSwitched={whole}
        disabled={locked}
        onValueChange={(on) => onChange({ whole: on })}
        testIdPrefix={`${name}Half`}
      />
      {!whole && (
        <MultiTextSwitchView
          leftText={strings('first_half')}
          rightText={strings('second_half')}
          isSwitched={secondHalf}
          onValueChange={(on) => onChange({ secondHalf: on })}
          testIdPrefix={`${name}AmPmID`}
        />
      )}
    </>
  );
}

export function DocumentRow({ document, place, onOpen, onRemove }: { document: LeaveDocument; place: number; onOpen(): void; onRemove(): void }) {
  const { name, fileSize } = document;
  // A size of 0 is still formatted; just a missing one leaves the text blank. Deleting has its own
  // button beside the touchable area, so it doesn't open the document.
  return (
    <>
      <View style={styles.line}>
        <Touchable style={[styles.line, styles.wide]} onPress={onOpen} testID={`documents_${place}`}>
          <Icon name="description" />
          <AppText kind="detail" numberOfLines={1} style={styles.wide}>
            {name}
          </AppText>
          <AppText kind="caption" tone="secondary">
            {fileSize == null ? '' : humanFileSize(fileSize, true)}
          </AppText>
        </Touchable>
        <IconButton name="delete" color={colors.red} label={`${strings('delete')} ${name}`} onPress={onRemove} style={styles.remove} />
      </View>
      <AppDivider />
    </>
  );
}

const styles = StyleSheet.create({
  label: { paddingTop: dimension.verticalDefault },
  line: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, minHeight: 44 },
  wide: { flex: 1 },
  remove: { marginRight: -10 },
});
