import { StyleSheet } from 'react-native';
import { textKinds, textTones } from '@/component/text/AppText';
import { dimension } from '@/core/theme/ThemeConstants';

/** Pages before the home that ask for a one-time code. */
export const codeStyles = StyleSheet.create({
  /** Where the code was sent. */
  address: { marginTop: dimension.verticalSmall },
  cells: { width: '100%', height: 56, marginTop: dimension.verticalLarge },
  error: { marginTop: dimension.verticalSmall, ...textKinds.detail, ...textTones.accent },
});
