/*
 * Supplies small pieces of view for the leave type screens: the status with its icon, the coloured
 * name label, dividers, titles and the rows on whom a leave type applies to. They are plain
 * functions that return elements and keep no state, so callers use them inline. Stored option keys
 * are turned into readable text on the way.
 */
import { StyleSheet, View } from 'react-native';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { baseStyles } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { titleDataRowView } from '@/component/text/titleDataView';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { getOptionText, resolveLeaveTypeLabelColor, SelectType } from './ELeavesConstants';

/**
 * Anything but the exact text Active, an unset status included, gets the plain circle.
 */
export const getStatusViewIcon = (status: string | undefined, size: number) =>
  status === 'Active' ? <Icon name="check-circle" color={ApplicationTheme.highlighted} size={size} /> : <Icon name="circle" size={size} />;

/**
 * Wording and tone repeat the icon's test for Active; change them together, or a tick could stand
 * beside the inactive text.
 */
export const getStatusView = (status?: string, iconSize = dimension.actionIconSmall / 1.2) => (
  <View style={styles.status}>
    {getStatusViewIcon(status, iconSize)}
    <AppText kind="detail" tone={status === 'Active' ? 'link' : 'muted'}>
      {strings(status === 'Active' ? 'warehouse_item_active' : 'warehouse_item_inactive')}
    </AppText>
  </View>
);

/**
 * The appended 80 is the alpha part of the colour, hexadecimal for 128 of 255, so the background
 * is about half opaque. That needs a six-digit hex colour from resolveLeaveTypeLabelColor.
 */
export const leaveTypeLabelView = (text: string, colorName?: string | null) => (
  <AppText kind="label" style={[styles.label, { backgroundColor: `${resolveLeaveTypeLabelColor(colorName)}80` }]}>
    {text}
  </AppText>
);

export const sectionDivider = () => <View style={baseStyles.sectionDivider} />;

export const sectionSeparator = () => (
  <View style={styles.separator}>
    <AppDivider />
  </View>
);

export const sectionTitle = (text: string) => (
  <AppText kind="heading" role="heading" style={styles.title}>
    {text}
  </AppText>
);

/**
 * Unset values fall back in different ways: a missing gender or marital status reads as all, but a
 * missing toAll as selected users. beforeConfirmation arrives as finished text.
 */
export function leaveApplicabilityView(
  toAll: boolean | null | undefined,
  gender: string | null | undefined,
  maritalStatus: string | null | undefined,
  beforeConfirmation: string,
) {
  const users = strings(toAll ? 'el_all_users' : 'el_selected_users');
  const marital = getOptionText(SelectType.MaritalStatus, maritalStatus ?? 'all');
  return (
    <>
      {titleDataRowView(strings('users'), users, strings('el_gender'), getOptionText(SelectType.Gender, gender ?? 'all'))}
      {titleDataRowView(strings('el_marital_status'), marital, strings('el_apply_before_confirmation'), beforeConfirmation)}
      {sectionSeparator()}
    </>
  );
}

const styles = StyleSheet.create({
  status: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalExtraSmall },
  label: {
    flexShrink: 1,
    overflow: 'hidden',
    paddingVertical: dimension.verticalExtraSmall,
    paddingHorizontal: dimension.horizontalSmall,
    borderRadius: dimension.border.normal,
  },
  separator: { paddingVertical: dimension.verticalDefault },
  title: { paddingVertical: dimension.verticalExtraSmall },
});
