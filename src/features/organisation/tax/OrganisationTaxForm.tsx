/*
 * Draws the tax section of an organisation from the layout of its country and fills in the kinds
 * of field that need more than the layout: accounts, states, flat rate rows and a link. The values
 * themselves live in `TaxForm`, which a parent reaches through `ref`. An account row puts its
 * `TaxForm` input into the screen state and asks the presenter for accounts. The presenter answers
 * by filling and opening the sheet, and the code picked there goes back through the stored input's
 * `change`.
 */
import { useNavigation } from '@react-navigation/native';
import { type Ref, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { ChoiceRow } from '@/component/form/ChoiceRow';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { baseStyles } from '@/component/styles/baseStyles';
import { TaxForm, type TaxFormHandle } from '@/component/TaxForm/TaxForm';
import type { Stored, TaxInput } from '@/component/TaxForm/TaxLayout';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { dimension } from '@/core/theme/ThemeConstants';
import type { AccountName } from '../data/PaymentDetailsApiClient';
import type { TaxRegistration } from '../data/TaxRegistration';
import type { State } from '../data/USTaxApiClient';
import { isSetUp } from './excise';
import { FlatTaxListUK } from './FlatTaxListUK';
import { NexusStatesInput } from './NexusStatesInput';
import { TaxAccountsPresenter } from './TaxAccountsPresenter';
import { taxLayouts } from './taxLayouts';

export type OrganisationTaxHandle = TaxFormHandle<TaxRegistration>;

interface OrganisationTaxFormProps {
  ref?: Ref<OrganisationTaxHandle>;
  countryCode: string;
  /** Absent while an existing organisation is still being loaded: the form starts from what is stored. */
  zelkTenant?: Stored<TaxRegistration>;
  allowEdit: boolean;
  states?: State[];
}

/** The section of the organisation form that its country decides. Another country starts it anew. */
export function OrganisationTaxForm({ countryCode, zelkTenant, ...form }: OrganisationTaxFormProps) {
  // Nothing is mounted without a record or for a country without a layout, so `ref` holds no
  // handle then and a parent has to allow for that. The `in` test is also what justifies the cast
  // below.
  if (!zelkTenant || !(countryCode in taxLayouts)) return null;
  // The key holds the country alone: another `zelkTenant` object for the same country reaches the
  // mounted form as a new prop and does not restart it.
  return <CountryTaxForm key={countryCode} countryCode={countryCode as keyof typeof taxLayouts} zelkTenant={zelkTenant} {...form} />;
}

type Input = TaxInput<TaxRegistration>;
/**
 * Both props are narrowed here, so the layout lookup and `zelkTenant.id` need no further checks.
 */
type CountryTaxFormProps = OrganisationTaxFormProps & { countryCode: keyof typeof taxLayouts; zelkTenant: Stored<TaxRegistration> };

function CountryTaxForm({ ref, countryCode, zelkTenant, allowEdit, states = [] }: CountryTaxFormProps) {
  const layout = taxLayouts[countryCode];
  const navigation = useNavigation();
  // `choice` keeps the whole input of the pressed row, because the sheet needs its `change` later.
  // It is not cleared on closing; `open` alone decides whether the sheet shows.
  const [{ accounts, choice, open }, update] = useScreenState(() => ({ accounts: [] as AccountName[], choice: undefined as Input | undefined, open: false }));
  const [presenter] = usePresenter(TaxAccountsPresenter, {
    showAccounts: (accounts) => update({ accounts }),
    openAccounts: () => update({ open: true }),
  });

  // Countries without an account field, and organisations that are not set up, cause no request
  // for names.
  const needsAccounts = isSetUp(zelkTenant) && layout.fields.some(({ kind }) => kind === 'account');
  useEffect(() => {
    if (needsAccounts) presenter.loadNames();
  }, [presenter, needsAccounts]);

  const drawAccount = (input: Input) => {
    const { field, values, error, disabled } = input;
    const code = values[field.key] as string | undefined;
    const choose = () => {
      // Stored before the request, so that the sheet knows its field and title once it opens. A
      // layout can have two account rows that share this one sheet.
      update({ choice: input });
      void presenter.choose();
    };
    // Until the names are there, a stored code such as 'A1' stands for itself; without a code the
    // row gets undefined.
    const name = accounts.find((account) => account.code === code)?.name ?? code;
    return <ChoiceRow label={strings(field.label)} chosen={name} error={error} disabled={disabled} onPress={choose} testID={field.key} />;
  };

  return (
    <>
      <View style={styles.section}>
        <TaxForm
          ref={ref}
          layout={layout}
          record={zelkTenant}
          allowEdit={allowEdit}
          special={{
            account: drawAccount,
            states: (input) => <NexusStatesInput {...input} states={states} />,
            // The list hands back all its rows at once, and they replace the earlier ones under
            // the same key.
            rows: ({ values, change, disabled }) => (
              <FlatTaxListUK
                dataSource={values.flatRatePercentageListUK ?? []}
                organisationId={zelkTenant.id}
                onChange={(flatRatePercentageListUK) => change({ flatRatePercentageListUK })}
                disabled={disabled}
              />
            ),
            link: ({ field, disabled }) => (
              <Touchable
                role="link"
                disabled={disabled}
                onPress={() => navigation.navigate('TaxLayoutSingaporeInstruction')}
                style={styles.link}
                testID={field.key}
              >
                <AppText kind="detail" tone="link">
                  {strings(field.label)}
                </AppText>
              </Touchable>
            ),
          }}
        />
      </View>
      <View style={baseStyles.sectionDivider} />
      <BottomActionView
        visibility={open}
        title={strings(choice?.field.optionsTitle ?? 'Select Account')}
        dataSource={accounts}
        onItemClicked={({ code }) => {
          // With the row of `rcmAccount` pressed and 'A1' picked, this calls `change({ rcmAccount:
          // 'A1' })`. Closing the sheet without a pick leaves the value alone.
          if (choice) choice.change({ [choice.field.key]: code });
          update({ open: false });
        }}
        onPickerClosed={() => update({ open: false })}
        testID="accounts"
      />
    </>
  );
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: dimension.horizontalDefault, paddingTop: dimension.verticalExtraSmall, paddingBottom: dimension.verticalLarge },
  link: { alignSelf: 'flex-start', justifyContent: 'center', minHeight: 44 },
});
