import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { TextInputView } from '@/component/form/TextInputView';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { AppText, textKinds } from '@/component/text/AppText';
import { getCountryData } from '@/core/constants/countries';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { CountryCodeListSelection } from './CountryCodeListSelection';

interface ContactViewProps {
  /** With its "+". */
  countryCode: string;
  /** The national digits. */
  number: string;
  bgColor?: string;
  /** Writes the number as large as the values of a form whose labels stand at the left. */
  besideLabel?: boolean;
  delegate: {
    /** Also when the list was left without a choice: the code is then the one that was given. */
    onCountryCodeSelected(code: string, number: string): void;
    onMobileNumberEntered(number: string): void;
  };
}

/** A phone number as calling code and digits. Its owner keeps both. */
export function ContactView({ countryCode, number, bgColor, besideLabel, delegate }: ContactViewProps) {
  const [isListOpen, showList] = useState(false);
  const title = strings('select_country_code');
  const onCountryCodeClick = () => showList(true);
  const onCountryCodeSelected = (code: string) => {
    showList(false);
    delegate.onCountryCodeSelected(code || countryCode, number);
  };

  return (
    <View style={[styles.row, { backgroundColor: bgColor }]}>
      <View>
        <Touchable aria-label={`${title}: ${countryCode}`} onPress={onCountryCodeClick} style={styles.code} testID="countryCode">
          <AppText kind={besideLabel ? 'label' : 'body'}>{countryCode}</AppText>
          <Icon name="arrow-drop-down" />
        </Touchable>
        <AppDivider />
      </View>
      <TextInputView
        value={number}
        onChange={(digits) => delegate.onMobileNumberEntered(digits)}
        placeholder={strings('phone')}
        keyboardType="number-pad"
        returnKeyType="done"
        isSingleLine
        style={styles.digits}
        inputFieldStyle={[besideLabel && textKinds.label, styles.right]}
        wholeTestID="phoneNumber"
      />
      <CountryCodeListSelection visibility={isListOpen} title={title} dataSource={getCountryData()} delegate={{ onCountryCodeSelected }} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: dimension.horizontalDefault },
  code: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minWidth: 64, minHeight: 44 },
  digits: { flex: 1 },
  right: { textAlign: 'right' },
});
