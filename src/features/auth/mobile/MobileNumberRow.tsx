/*
 * Puts a button for the country next to the input for the rest of a mobile number. The button
 * shows the flag and the dial code and calls selectCountry; the other props go on to the input
 * row. The two parts are not joined here, so the caller has to add the dial code to what was
 * typed.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import type { AppTextInputProps } from '@/component/form/AppTextInput';
import { Flag } from '@/component/picture/Flag';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import type { Country } from '@/core/constants/countries';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { InputRow } from '../signIn/InputRow';
import { loginStyles } from '../signIn/loginStyles';

interface MobileNumberRowProps extends AppTextInputProps {
  /**
   * Absent as long as none is known; the button then has no flag or code, and its label becomes
   * the search text.
   */
  country?: Country;
  selectCountry(): void;
}

/** A mobile number: the country, whose dial code comes first, and the rest to type. */
export function MobileNumberRow({ country, selectCountry, ...field }: MobileNumberRowProps) {
  return (
    <View style={styles.row}>
      <Touchable
        testID="selectCountry"
        aria-label={country ? `${country.name}, ${country.dial_code}` : strings('search_country')}
        onPress={selectCountry}
        style={[loginStyles.inputLayout, styles.country]}
      >
        {country && <Flag country={country.code} />}
        <AppText kind="message" tone="inverse">
          {country?.dial_code}
        </AppText>
        <Icon name="arrow-drop-down" color={colors.white} style={styles.arrow} />
      </Touchable>
      <View style={styles.number}>
        <InputRow kind="mobileNumber" {...field} />
      </View>
    </View>
  );
}

/**
 * The row is aligned at the top, so the country button stays put if the input row grows taller.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: dimension.horizontalSmall },
  country: { gap: 4, paddingLeft: 8, paddingRight: 2 },
  arrow: { marginHorizontal: -4 },
  number: { flex: 1 },
});
