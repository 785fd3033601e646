/*
 * Shows the name, number, e-mail, phone and currency of a contact. Name, e-mail and phone are
 * bound to the form through `form.field`. The contact's number is different: with a number picker,
 * its text comes from the picker and typing goes there, not into the form; without one, the stored
 * number is shown and cannot be edited.
 */
import { useNavigation } from '@react-navigation/native';
import { IconButton } from '@/component/button/IconButton';
import { PickerRow } from '@/component/form/PickerRow';
import { TextRow } from '@/component/form/TextRow';
import { ContactAvatarView } from '@/component/picture/ContactAvatarView';
import { AppText } from '@/component/text/AppText';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { isMultiCurrencyEnabled } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useRenewed } from '@/core/session/useRenewed';
import type { NumberPicker } from '@/features/product/data/useNumberPicker';
import { ContactEventsAnalyticsConstants } from '../data/ContactEventsAnalyticsConstants';
import { type ContactForm, hasOwnDialCode, phoneCountry } from './contactValues';

interface DetailRowsProps {
  form: ContactForm;
  /** Only a new contact's number can be chosen. */
  numberPicker?: NumberPicker;
}

const { Name, Action } = ContactEventsAnalyticsConstants;
/**
 * Returns a focus handler. The same key looks up the event's name and its action, so both tables
 * need an entry for it.
 */
const track = (event: keyof typeof Action) => () => FirebaseAnalyticsUtil.trackActionEvent(Name[event], Action[event]);

/** Who the contact is. */
export function DetailRows({ form, numberPicker }: DetailRowsProps) {
  const navigation = useNavigation<ScreenProps<'ContactFormScreen'>['navigation']>();
  // Decides whether the currency row appears at all; the form keeps its currency code either way.
  const hasCurrencies = useRenewed(isMultiCurrencyEnabled);
  // `contactNumber` is read here only to decide on the dial code in front of the phone field. That
  // code is shown beside the text and is not written into the form's value.
  const { name, documentSequenceCode, contactNumber, currencyCode } = form.values;

  const chooseCurrency = () =>
    navigation.push('CurrencyChooser', {
      docCurrency: currencyCode,
      codeOnly: true,
      // Only a choice that has a code changes the form, so an answer without one cannot clear the
      // currency.
      onSetCurrency: (chosen) => chosen.currencyCode && form.change({ currencyCode: chosen.currencyCode }),
    });

  return (
    <>
      <TextRow
        {...form.field('name')}
        label={strings('name')}
        required
        autoCapitalize="words"
        onFocus={track('nameTCTapped')}
        picture={<ContactAvatarView size={34} name={name} />}
      />
      <TextRow
        label={strings('custom_number')}
        placeholder={strings('contact_code')}
        value={numberPicker ? numberPicker.code : documentSequenceCode}
        onChange={(code) => numberPicker?.type(code)}
        editable={!!numberPicker}
        autoCapitalize="words"
        onFocus={track('addContactTCTapped')}
        after={
          numberPicker && <IconButton name="expand-more" label={strings('custom_num_select')} onPress={numberPicker.open} testID="contactNumberFormatAction" />
        }
      />
      <TextRow {...form.field('emailId')} label={strings('email')} keyboardType="email-address" />
      <TextRow
        {...form.field('contactNumber')}
        label={strings('phone')}
        keyboardType="phone-pad"
        before={!hasOwnDialCode(contactNumber) && <AppText tone="secondary">{phoneCountry()?.dial_code}</AppText>}
      />
      {hasCurrencies && <PickerRow label={strings('currency')} value={currencyCode} onPress={chooseCurrency} testID="currencyCode" />}
    </>
  );
}
