/*
 * Shows the fields that name the other account, either an address or a dial code with a number,
 * and the link that switches between them. The component keeps nothing itself: the values come in
 * through `other`, and an edit goes out through `onChange` as a whole new account. Checking and
 * sending are left to the caller's `onSubmit`.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { TextInputView } from '@/component/form/TextInputView';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { baseStyles } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { LinkText } from '../signIn/LinkText';
import { SubmitButton } from '../signIn/SubmitButton';
import { MergeUsing, type OtherAccount } from './MADataProvider';

interface OtherAccountInputProps {
  /**
   * Has to be updated after `onChange`, because the inputs show what stands here and not what was
   * last typed.
   */
  other: OtherAccount;
  /**
   * Gets a copy of `other` with one field replaced. Switching from the address to the number
   * changes `mergeUsing` from 0 to 1 and keeps `email`, so the address is there again after
   * switching back.
   */
  onChange(changed: OtherAccount): void;
  /** Between the address and the number. */
  canSwitch: boolean;
  /**
   * Takes no value and returns none: the chosen dial code comes back in `other.dialCode`, not
   * through `onChange`.
   */
  selectCountry(): void;
  /**
   * Called by the button and by the go key of either field, so it must cope with empty input.
   */
  onSubmit(): void;
}

/** Names the other account by its e-mail address or its mobile number. */
export function OtherAccountInput({ other, onChange, canSwitch, selectCountry, onSubmit }: OtherAccountInputProps) {
  // Decides the field, the text of the link and where the link leads, so the three agree: while
  // the address is shown, the link offers the number.
  const byEmail = other.mergeUsing === MergeUsing.Email;
  return (
    <>
      {byEmail ? (
        <TextInputView
          value={other.email}
          onChange={(email) => onChange({ ...other, email })}
          placeholder={strings('ma_enter_email')}
          keyboardType="email-address"
          isSingleLine
          hideDivider
          returnKeyType="go"
          onSubmitEditing={onSubmit}
          testID="MergeEmail"
        />
      ) : (
        <View style={styles.row}>
          <Touchable onPress={selectCountry} aria-label={`${strings('search_country')} ${other.dialCode ?? ''}`} style={styles.dialCode} testID="selectCountry">
            <Icon name="expand-more" />
            <AppText>{other.dialCode}</AppText>
          </Touchable>
          <TextInputView
            value={other.mobile}
            onChange={(mobile) => onChange({ ...other, mobile })}
            placeholder={strings('enter_mobile_number')}
            keyboardType="phone-pad"
            isSingleLine
            hideDivider
            returnKeyType="go"
            onSubmitEditing={onSubmit}
            style={styles.mobile}
            testID="MergeMobile"
          />
        </View>
      )}
      <AppDivider color={colors.grey4} />
      {canSwitch && (
        <LinkText
          onLight
          text={strings(byEmail ? 'ma_use_mobile_ins' : 'ma_use_email_ins')}
          onPress={() => onChange({ ...other, mergeUsing: byEmail ? MergeUsing.Mobile : MergeUsing.Email })}
          style={styles.atEnd}
          testID="switchMergeUsing"
        />
      )}
      <SubmitButton title={strings('profile_merge_account')} onPress={onSubmit} style={[baseStyles.continueButton, styles.submit]} testID="confirmEmailLink" />
    </>
  );
}

/**
 * `flex: 1` gives the number the width that the dial code leaves, and `minHeight` keeps the dial
 * code tall enough to tap.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  dialCode: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginRight: dimension.horizontalDefault },
  mobile: { flex: 1 },
  atEnd: { alignSelf: 'flex-end' },
  submit: { marginTop: dimension.verticalMedium },
});
