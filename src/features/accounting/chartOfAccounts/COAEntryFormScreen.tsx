/*
 * Draws the form that creates a ledger account or edits the one given in the route. accountValues
 * turns the account into the form's values, the checks judge them, and accountBody turns them into
 * the request that the presenter sends. Group, currency and nature of payment are chosen on other
 * screens, which hand the choice back through callbacks that write into the form. The screen
 * closes when the presenter calls displaySuccess.
 */
import { View } from 'react-native';
import { CustomFieldIntegrationComponent } from '@/component/customFields/CustomFieldIntegrationComponent';
import { customFieldsOf } from '@/component/customFields/customFieldsOf';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { MultiTextSwitchView } from '@/component/form/MultiTextSwitchView';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { TextRow } from '@/component/form/TextRow';
import { beforeArrows } from '@/component/form/typedRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { taxesIn } from '@/core/constants/countryRules';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { TokenManager } from '@/core/session/TokenManager';
import { COACreateAccountEvents } from '../data/events';
import { type AccountValues, accountBody, accountValues, createChecks, editChecks, offersCurrency } from './accountValues';
import { COAEntryFormScreenPresenter } from './COAEntryFormScreenPresenter';

const { track } = COACreateAccountEvents;

export function COAEntryFormScreen({ navigation, route }: ScreenProps<'COAEntryFormScreen'>) {
  // The chart's add button opens this screen without parameters; edited is then undefined, and
  // that alone selects the title, the checks and the request for a new account.
  const { coaLineItem: edited, openingBalanceToShow } = route.params ?? {};
  // One close serves both ways out, the back button and a successful save.
  const close = useCloseScreen();
  const [presenter, work] = usePresenter(COAEntryFormScreenPresenter, { displaySuccess: close });
  const form = useForm<AccountValues>({
    // A new account starts with empty texts, group 0, an opening balance of '0', the DEBIT side
    // and an exchange rate of 1. An edit starts from the stored account and the signed balance
    // handed over by the details screen, such as '-500'.
    start: () => accountValues(edited, openingBalanceToShow),
    checks: edited ? editChecks : createChecks,
    // For an edit accountBody also needs the stored account, from which it takes id, code, tax
    // code and status; a new one gets the status ACTIVE. A balance shown as '-500' goes out as
    // 500, with its side taken from the switch.
    send: (sent) => (edited ? presenter.updateAccount(edited, accountBody(sent, edited)) : presenter.createAccount(accountBody(sent))),
  });
  const { values, change } = form;
  // The alerts tell what is wrong; nothing stands under the fields.
  const text = (name: 'name' | 'description' | 'openingBalance' | 'accountCode') => ({ ...form.field(name), error: undefined });

  const pickGroup = () => {
    track('selectAccountGroupTCTapped');
    navigation.push('AccountGroupScreen', {
      selectedAccountGroupId: values.groupId,
      // A later choice can bring the currency row up but not hide it again: with several
      // currencies enabled, picking 'Bank' sets showsCurrency to true, and picking 'Sales'
      // afterwards leaves it true. The change is given as a function because the callback runs
      // later than this render and has to start from the values of that moment.
      accountGroupCallback: ({ id, name }) =>
        change(({ showsCurrency }) => ({ groupId: id, groupName: name, showsCurrency: showsCurrency || offersCurrency(name) })),
    });
  };
  const pickCurrency = () => {
    track('selectAccountGroupTCTapped');
    navigation.push('CurrencyChooser', {
      docCurrency: values.currency ?? undefined,
      exchangeRate: values.exchangeRate ?? undefined,
      // Without a currency code the form stays as it is. Otherwise code and rate are written in
      // one change, so that the rate belongs to the currency chosen.
      onSetCurrency: ({ currencyCode, exchangeRate }) => currencyCode && change({ currency: currencyCode, exchangeRate }),
    });
  };
  // Reached only while the tax switch is on, since the row that calls it is drawn only then. In
  // that state editChecks also refuses a blank nature, for new and edited accounts alike.
  const pickNature = () =>
    navigation.push('NatureOfPaymentsScreen', {
      nop: values.natureOfIncomePayment,
      nopCallback: ({ natureOfPayment }) => change({ natureOfIncomePayment: natureOfPayment }),
    });
  // The tap is recorded before the form is submitted, so a save that the checks turn down is
  // counted as well.
  const save = () => {
    track('navCreateAccountButtonTapped');
    form.submit();
  };
  // Records the tap and closes without submitting, so nothing typed is sent.
  const back = () => {
    track('navBackButtonTapped');
    close();
  };

  return (
    <ScreenFrame title={strings(edited ? 'Update' : 'Create')} onBack={back} work={work} rightButtonTextName={strings('save')} onRightButtonClick={save}>
      <FormScroll form={form}>
        <FormBlock>
          <TextRow {...text('name')} label={strings('account_name')} required onFocus={() => track('accountNameTCTapped')} testID="accountName" />
          <TextRow
            {...text('description')}
            label={strings('account_description')}
            onFocus={() => track('accountDescriptionTCTapped')}
            testID="accountDescription"
          />
        </FormBlock>
        <FormBlock title={strings('add_to_account_group')} last>
          <View {...form.place('groupId')}>
            <SelectTextView
              label={strings('account_group')}
              required
              value={values.groupName}
              placeholder={strings('select_group_account')}
              onClick={pickGroup}
              testIdPrefix="group"
            />
          </View>
          <SelectTextInputView
            {...beforeArrows}
            {...text('openingBalance')}
            label={strings('opening_balance')}
            keyboardType="decimal-pad"
            onFocus={() => track('openingBalanceTCTapped')}
            testID="OpeningBalance"
          />
          {values.showsCurrency && <SelectTextView label={strings('currency')} value={values.currency} onClick={pickCurrency} testIdPrefix="currency" />}
          <MultiTextSwitchView
            leftText={strings('debit')}
            rightText={strings('credit')}
            isSwitched={values.side.toLowerCase() === 'credit'}
            onValueChange={(isCredit) => change({ side: isCredit ? 'CREDIT' : 'DEBIT' })}
          />
          <SelectTextInputView
            {...beforeArrows}
            {...text('accountCode')}
            label={strings('account_unique_code')}
            required
            placeHolder={strings('enter_account_code')}
            keyboardType="default"
            onFocus={() => track('accountUniqueCodeTCTapped')}
            testID="AccountCode"
          />
          <CustomFieldIntegrationComponent moduleName="ACCOUNT" appName="ERP" {...customFieldsOf(form, 'customField', !edited)} />
          {taxesIn(TokenManager.shared().getSelectedTenantCountry()).tdsAndTcs && (
            <SingleTextSwitchView
              text={strings('is_tds_enable')}
              isSwitched={values.isTdsApplicable}
              onValueChange={(isTdsApplicable) => change({ isTdsApplicable })}
            />
          )}
          {values.isTdsApplicable && (
            <View {...form.place('natureOfIncomePayment')}>
              <SelectTextView
                label={strings('select_nature_of_payment')}
                value={values.natureOfIncomePayment}
                placeholder={strings('select')}
                onClick={pickNature}
                testIdPrefix="nature"
              />
            </View>
          )}
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}
