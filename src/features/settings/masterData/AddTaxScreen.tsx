/*
 * Collects a custom tax in a form and creates it through the tax client. Inputs stay texts while
 * they are edited, and send turns them into the record, adding the values that the user has no say
 * in. The shared master data presenter runs the request, tells the caller's callback and closes
 * the screen through onSaved.
 */
import { FormScroll } from '@/component/form/FormScroll';
import { SheetRow } from '@/component/form/SheetRow';
import { TextInputView } from '@/component/form/TextInputView';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { textKinds } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { TaxApiClient } from '@/features/documents/data/tax/TaxApiClient';
import { ZelkTaxCategoryEnum, ZelkTaxTypeEnum } from '@/features/product/data/productEnums';
import { nameOfCode } from '../data/codeNames';
import { settingsStyles } from '../settingsStyles';
import { MasterDataFormPresenter } from './MasterDataFormPresenter';

/**
 * One client serves every opening of the screen.
 */
const client = new TaxApiClient();

/**
 * The options of the type sheet, in the order in which the enum declares them.
 */
const types = Object.values(ZelkTaxTypeEnum);

/** Makes a tax of the organisation's own. */
export function AddTaxScreen({ route: { params } }: ScreenProps<'AddTaxScreen'>) {
  const close = useCloseScreen();
  const [presenter, work] = usePresenter(MasterDataFormPresenter, { onSaved: close });
  // The type starts as SALES, so it needs no check. The cast widens it to the whole enum;
  // otherwise the form would accept no other type.
  const form = useForm({
    start: { name: '', taxCode: '', percent: '', description: '', type: ZelkTaxTypeEnum.SALES as ZelkTaxTypeEnum },
    checks: {
      name: (name) => !name && strings('tax_name_required'),
      taxCode: (code) => !code && strings('tax_code_required'),
      // The trim comes first because Number turns blanks into 0, which would pass as a rate. "abc"
      // gives NaN and is refused, while "0" passes as a real rate of zero.
      percent: (percent) => (!percent.trim() || !Number.isFinite(Number(percent))) && strings('tax_percent_required'),
    },
    whileTyping: true,
    // Runs with the form's values and converts the percentage only now, so "7.25" is sent as the
    // number 7.25 and the field can hold half-typed text until then.
    send({ name, description, percent, taxCode, type }) {
      // Category, deleted and status are fixed here: a tax made on this screen is custom and
      // active from the start. The const assertion keeps their exact types, which plain strings
      // would lose.
      const tax = {
        name,
        description,
        percent: Number(percent),
        taxCode,
        type,
        category: ZelkTaxCategoryEnum.CUSTOM,
        deleted: false,
        status: 'active',
      } as const;
      // The leading true marks this as a creation; there is no editing on this screen.
      return presenter.save(true, () => client.createTax(tax), params?.callback);
    },
  });
  // Props that all four inputs share, including the limit of 20 characters, which holds for the
  // description too. They are spread first, so an input can add its own after them, as the
  // percentage does with its keyboard and decimals.
  const input = (name: 'name' | 'taxCode' | 'percent' | 'description') =>
    ({ ...form.field(name), maxLength: 20, isSingleLine: true, autoCapitalize: 'sentences', testID: name }) as const;

  return (
    <ScreenFrame title={strings('add_tax_rate')} work={work} rightButtonIconName="done" onRightButtonClick={form.submit}>
      <FormScroll form={form} style={settingsStyles.form}>
        <TextInputView {...input('name')} placeholder={strings('tax_name')} />
        <TextInputView {...input('taxCode')} placeholder={strings('tax_code')} />
        <SheetRow
          label={strings('tax_type')}
          value={nameOfCode(form.values.type)}
          leftTextStyle={textKinds.body}
          options={types}
          nameOf={(type) => nameOfCode(type)}
          onChosen={(type) => form.change({ type })}
          testIdPrefix="taxType"
        />
        {/* A rate can have more decimals than the organisation's amounts. */}
        <TextInputView {...input('percent')} placeholder={strings('percent')} keyboardType="decimal-pad" decimalPrecision={20} />
        <TextInputView {...input('description')} placeholder={strings('Description')} />
      </FormScroll>
    </ScreenFrame>
  );
}
