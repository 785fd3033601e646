/*
 * Lays out a card for the billing address and one for the shipping address on a scrolling page,
 * with two buttons below. The cards receive only a title and an address, so they fall back to an
 * empty list of suggestions.
 */
import { StyleSheet, Text } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { FormScroll } from '@/component/form/FormScroll';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { formStyles } from '@/component/styles/formStyles';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { dimension } from '@/core/theme/ThemeConstants';
import { ReviewAddressComponent } from './ReviewAddressComponent';

/** Compares addresses with suggested corrections. Nothing supplies these yet, so the two buttons have nothing to do. */
export function ReviewAddressScreen({ route: { params } }: ScreenProps<'ReviewAddressScreen'>) {
  // The screen can be opened without parameters. Both addresses are then undefined, which the
  // cards accept because their address is optional.
  const { billingAddress, shippingAddress } = params ?? {};
  return (
    <ScreenFrame title={strings('review_address')}>
      <FormScroll style={styles.page}>
        <ReviewAddressComponent title={strings('BILLING ADDRESS')} address={billingAddress} />
        <ReviewAddressComponent title={strings('SHIPPING ADDRESS')} address={shippingAddress} />
        <Touchable style={[formStyles.saveButtonStyle, styles.button]}>
          <Text style={formStyles.buttonTextStyle}>{strings('use_suggested_address')}</Text>
        </Touchable>
        <Touchable style={[formStyles.cancelButtonStyle, styles.button]}>
          <Text style={formStyles.cancelButtonTextStyle}>{strings('keep_original_address')}</Text>
        </Touchable>
      </FormScroll>
    </ScreenFrame>
  );
}

/**
 * In a style array the later entry wins, so this flex of 0 replaces any flex of the shared button
 * styles and the buttons do not stretch along the page.
 */
const styles = StyleSheet.create({
  page: { padding: dimension.horizontalDefault, gap: dimension.verticalDefault },
  button: { flex: 0 },
});
