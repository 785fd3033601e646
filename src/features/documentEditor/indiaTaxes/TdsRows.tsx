/*
 * Rows for the nature of payment, the payable account and plain numbers, used by the TDS forms.
 * They hold no values themselves: the form passes `value` in and hears of a new one through
 * `onChange`. The first two open another screen to choose from, whose callback leads back to
 * `onChange`.
 */
import { useNavigation } from '@react-navigation/native';
import type { ComponentProps } from 'react';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { typedRow } from '@/component/form/typedRow';
import { AppModules } from '@/core/constants/AppModules';
import { currencyCodeToSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { navigateSearchScreen } from '@/features/product/data/pickerOpeners';
import type { PayableAccount } from '../data/indiaTaxes';

// The rows that the calculation and the form of a rate share

interface RowProps<Value> {
  value?: Value;
  onChange(value: Value): void;
  required?: boolean;
}

type Navigation = ScreenProps<'AddNewTDSRatesScreen'>['navigation'];

export function NatureRow({ value, onChange, required }: RowProps<string>) {
  const navigation = useNavigation<Navigation>();
  // An answer without a nature is ignored, so the present choice stays.
  const nopCallback = (item?: { natureOfPayment?: string }) => item?.natureOfPayment && onChange(item.natureOfPayment);
  const open = useSingleTap(() => navigation.push('NatureOfPaymentsScreen', { nop: value, nopCallback }));
  return <SelectTextView label={strings('tds_nature_payment')} required={required} value={value} onClick={open} testIdPrefix="tdsNature" />;
}

export function PayableAccountRow({ value, onChange, required }: RowProps<PayableAccount>) {
  const navigation = useNavigation<Navigation>();
  // The search may hand over a whole account; the form keeps just the code and the name.
  const open = useSingleTap(() => navigation.dispatch(navigateSearchScreen(AppModules.Accounts, ({ code, name }: PayableAccount) => onChange({ code, name }))));
  // The code stands in while the name isn't known, as for a stored line that holds only the code.
  return (
    <SelectTextView label={strings('tds_payable_account')} required={required} value={value?.name ?? value?.code} onClick={open} testIdPrefix="tdsAccount" />
  );
}

/** An amount or a rate. Without `onChange` it is only shown. */
export function NumberRow({ label, enableCurrency, currencyCode, onChange, ...row }: Partial<ComponentProps<typeof SelectTextInputView>>) {
  // `onChange` is taken out of `row` because its absence is what makes the field read-only. The
  // props after the spreads win over those of the caller, so label, editability and keyboard are
  // settled here. With a currency, the symbol is added to the label in brackets.
  return (
    <SelectTextInputView
      {...typedRow}
      {...row}
      // The numbers stand at the right, far from where the row would put their symbol.
      label={enableCurrency ? `${label} (${currencyCodeToSymbol(currencyCode)})` : label}
      onChange={(text) => onChange?.(text)}
      editable={!!onChange}
      keyboardType="decimal-pad"
    />
  );
}
