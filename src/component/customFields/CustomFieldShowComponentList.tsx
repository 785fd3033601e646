import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { CustomFieldBadge } from '@/component/form/CustomFieldBadge';
import { AppText } from '@/component/text/AppText';
import { RegexUtils } from '@/core/format/RegexUtils';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { getShownLabel } from './data/inputs';
import { showStoredDate } from './data/storedDates';

interface SavedValue {
  label?: string | null;
  value?: string | number | null;
  fieldType?: string | null;
}

interface CustomFieldShowProps {
  inputList?: readonly SavedValue[] | null;
  showBottomDivider?: boolean;
  /** This and the next two replace the usual look; those of the texts add to it. */
  contentStyle?: StyleProp<ViewStyle>;
  dividerStyle?: StyleProp<ViewStyle>;
  rowStyle?: StyleProp<ViewStyle>;
  labelTextStyle?: StyleProp<TextStyle>;
  valueTextStyle?: StyleProp<TextStyle>;
}

/** The saved values of a record's custom fields, for its detail screen. */
export function CustomFieldShowComponentList({
  inputList,
  showBottomDivider,
  contentStyle = styles.content,
  dividerStyle = styles.band,
  rowStyle = styles.spaced,
  labelTextStyle,
  valueTextStyle,
}: CustomFieldShowProps) {
  return (
    <View style={contentStyle}>
      <View style={dividerStyle} />
      {!!inputList?.length && <CustomFieldBadge marginHorizontal={dimension.horizontalDefault} />}
      {inputList?.map((saved, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: saved values need not have a code, and the rows keep no state
        <View key={place} style={[styles.row, rowStyle]} testID="customFieldValueRow">
          <AppText kind="detail" style={[styles.label, labelTextStyle]}>
            {getShownLabel(saved)}
          </AppText>
          <AppText kind="label" style={[styles.value, valueTextStyle]}>
            {getShownValue(saved)}
          </AppText>
        </View>
      ))}
      {showBottomDivider && <View style={dividerStyle} />}
    </View>
  );
}

function getShownValue({ value, fieldType }: SavedValue) {
  if (typeof value !== 'string') return value;
  const text = value.trim();
  // A text that only looks like a date may have been typed day first.
  const isDate = (!fieldType || fieldType === 'DATE') && RegexUtils.getDatemmddyyyyRegex().test(text);
  return isDate ? showStoredDate(text) : text;
}

const styles = StyleSheet.create({
  content: { marginBottom: dimension.verticalDefault },
  band: { height: dimension.verticalSmall, marginTop: dimension.horizontalDefault, backgroundColor: ApplicationTheme.navigationColor },
  row: { flexDirection: 'row', gap: dimension.horizontalDefault },
  spaced: { marginTop: dimension.verticalSmall, marginHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalExtraSmall },
  label: { maxWidth: '50%' },
  value: { flex: 1, textAlign: 'right' },
});
