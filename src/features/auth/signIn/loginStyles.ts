import { StyleSheet } from 'react-native';
import { textKinds, textTones } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';

/** On the dark panel: of what helps to fill in a form. */
export const hintColor = '#B9B0CB';
export const faintColor = '#8D83A3';

const submitButton = {
  minHeight: 52,
  marginTop: dimension.verticalMedium,
  paddingHorizontal: dimension.horizontalDefault,
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: dimension.border.extraLarge,
  backgroundColor: colors.orange,
} as const;

/** The look of the sign-in pages, and of forms that resemble them. */
export const loginStyles = StyleSheet.create({
  header: { alignItems: 'center', justifyContent: 'center', padding: dimension.horizontalDefault, backgroundColor: ApplicationTheme.primary },
  headerTitle: { marginTop: dimension.verticalDefault, textAlign: 'center' },
  subHeader: { marginTop: dimension.verticalExtraSmall, textAlign: 'center' },
  /** The margins of a page; a column in the middle of wide windows. */
  container: { width: '100%', maxWidth: 480, alignSelf: 'center', padding: dimension.horizontalMedium },
  titleLayout: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: dimension.horizontalSmall },
  title: { flexShrink: 1 },
  inputLayout: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    marginTop: dimension.verticalLarge,
    paddingHorizontal: dimension.horizontalDefault,
    borderRadius: dimension.border.medium,
    borderWidth: 1,
    borderColor: colors.rowRecord,
    backgroundColor: colors.rowRecord,
  },
  inputFocused: { borderColor: faintColor },
  /** Beside the icon: the field, and what stands behind it. */
  inputContainer: { flex: 1, flexDirection: 'row', alignItems: 'center', marginLeft: dimension.horizontalDefault },
  appInputText: { flex: 1, paddingVertical: dimension.verticalDefault },
  inputField: { paddingHorizontal: 0, paddingVertical: 10, marginVertical: -10, ...textKinds.message, ...textTones.inverse },
  submitButton,
  submitMFAButton: { ...submitButton, marginHorizontal: dimension.horizontalMedium },
  submitButtonInActive: { ...submitButton, backgroundColor: colors.grey3 },
  /** What a page is for, or asks for. */
  message: { marginTop: dimension.verticalExtraSmall, lineHeight: 20 },
  terms: { lineHeight: 20, textAlign: 'center' },
});
