/*
 * Draws the contents of the drawer in which one value is looked at and edited. One row component
 * picks its layout from a cell type, and the pair view stacks four such rows above a plain band.
 * Nothing is stored here: values come in as props, while typing, closing and stepping go out
 * through callbacks.
 */
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { AppText, TextSpan, textKinds, textTones } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';

/**
 * The names matter beyond typing: the row's switch lists the item cells one by one, and its
 * default branch tells footers from headers by the ending of the name.
 */
type CellType = `${'KEY' | 'VALUE'}_${'HEADER' | 'ITEM' | 'FOOTER'}_CELL` | `SUB_${'KEY' | 'VALUE'}_ITEM_CELL` | 'SUB_KEY_VALUE_FOOTER_CELL' | 'LINE_ITEM_CELL';

interface DrawerRowProps {
  cellType: CellType;
  value?: string;
  /** What the value's field does. */
  field?: Pick<TextInputProps, 'onFocus' | 'onChangeText' | 'onBlur'>;
}

const keyColor = 'rgb(84,144,248)';

function DrawerRow({ cellType, value = '', field }: DrawerRowProps) {
  // Built ahead of the switch because plain keys, line items and subfield keys share it. A line
  // item gets its suffix inside the same text, so both wrap together.
  const name = (
    <AppText kind="heading" color={keyColor} style={styles.filling}>
      {value}
      {cellType === 'LINE_ITEM_CELL' && <TextSpan tone="secondary"> Has Subfield</TextSpan>}
    </AppText>
  );
  switch (cellType) {
    case 'KEY_ITEM_CELL':
    case 'LINE_ITEM_CELL':
      return <View style={styles.row}>{name}</View>;
    case 'SUB_KEY_ITEM_CELL':
      return (
        <View style={styles.row}>
          <AppText tone="secondary">Subfield</AppText>
          {name}
        </View>
      );
    case 'VALUE_ITEM_CELL':
    case 'SUB_VALUE_ITEM_CELL':
      // The input is controlled: it shows what the caller passes as value. The handler for changed
      // text therefore has to bring the new text back through the props, or typing has no lasting
      // effect. The value is set after the spread, so the handlers can't replace it.
      return (
        <View style={styles.row}>
          <AppText tone="secondary">{strings('label_value')}</AppText>
          <TextInput
            {...field}
            value={value}
            aria-label={strings('label_value')}
            autoCorrect={false}
            returnKeyType="done"
            style={[textKinds.body, textTones.primary, styles.input]}
            testID="scanValue"
          />
        </View>
      );
    // Header and footer cells land here. 'SUB_KEY_VALUE_FOOTER_CELL' ends in FOOTER_CELL and gets
    // the warning icon, while 'KEY_HEADER_CELL' shows its text alone.
    default:
      return (
        <View style={[styles.row, styles.band]}>
          {cellType.endsWith('FOOTER_CELL') && <Icon name="warning" size={18} />}
          <AppText kind="detail" tone="secondary">
            {value}
          </AppText>
        </View>
      );
  }
}

/** A label of the page and its value. */
export function PairRows({ label, value, field }: { label: string } & Omit<DrawerRowProps, 'cellType'>) {
  // The value's header has no text and serves as an empty band between label and value. The last
  // view carries the band's colour on below the rows.
  return (
    <>
      <DrawerRow cellType="KEY_HEADER_CELL" value={strings('scan_mapped_field')} />
      <DrawerRow cellType="KEY_ITEM_CELL" value={label} />
      <DrawerRow cellType="VALUE_HEADER_CELL" />
      <DrawerRow cellType="VALUE_ITEM_CELL" value={value} field={field} />
      <View style={[styles.band, styles.rest]} />
    </>
  );
}

/**
 * The arrows report only a direction, -1 or 1. Which pair comes next, and whether there is one, is
 * up to the caller.
 */
export function DrawerHead({ onClose, onStep }: { onClose(): void; onStep(by: 1 | -1): void }) {
  return (
    <View style={[styles.row, styles.head]}>
      <Touchable onPress={onClose} style={styles.close} testID="scanDrawerClose">
        <AppText kind="heading" color="#006FFF">
          {strings('icon_close')}
        </AppText>
      </Touchable>
      <View style={styles.pill}>
        <IconButton name="navigate-before" color="#2962FF" label={strings('scan_previous_field')} onPress={() => onStep(-1)} />
        <View style={styles.divider} />
        <IconButton name="navigate-next" color="#2962FF" label={strings('scan_next_field')} onPress={() => onStep(1)} />
      </View>
    </View>
  );
}

/**
 * The pill's radius is half of a 44-point height, which gives it round ends at that size.
 */
const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault, paddingHorizontal: dimension.horizontalDefault },
  band: { minHeight: 40, backgroundColor: 'rgb(246,246,248)' },
  rest: { height: 560 },
  filling: { flex: 1 },
  input: { flex: 1, minWidth: 0, minHeight: 44, outlineStyle: 'solid', outlineWidth: 0 },
  head: { justifyContent: 'space-between', paddingBottom: dimension.verticalSmall },
  close: { minHeight: 44, justifyContent: 'center' },
  pill: { flexDirection: 'row', alignItems: 'center', borderRadius: 22, backgroundColor: 'rgba(118, 118, 128, 0.12)' },
  divider: { width: 1, height: 20, backgroundColor: colors.grey4 },
});
