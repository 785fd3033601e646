/*
 * Shows the row for a default tax and the list to pick it from. When the row opens, the presenter
 * looks up the stored code to get a name; a tap makes it fetch the taxes, and its answer opens the
 * list. The chosen code goes into the form's values, while the tax itself stays in local state for
 * its name.
 */
import { PickerRow } from '@/component/form/PickerRow';
import { TaxListPopup } from '@/component/picker/TaxListPopup';
import type { TaxInput } from '@/component/TaxForm/TaxLayout';
import { strings } from '@/core/localisation/strings';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import type { Tax } from '@/features/documents/data/tax/Tax';
import type { ContactTax } from '../data/Contact';
import { DefaultTaxPresenter } from './DefaultTaxPresenter';

interface DefaultTaxInputProps extends TaxInput<ContactTax> {
  /** Whether this row was tapped last. Only its list opens: an iPhone shows no sheet beside an open one. */
  isAsked: boolean;
  /**
   * Tells the parent, which remembers the key of one row, so that asking here takes the turn from
   * any other row.
   */
  onAsk(): void;
}

/** The tax that the contact's documents start with. The contact keeps its code; the row shows its name. */
export function DefaultTaxInput({ field: { key, label }, values, change, isAsked, onAsk }: DefaultTaxInputProps) {
  // The label decides the direction: every label but this one asks for purchase taxes.
  const isSell = label === 'default_sales_tax';
  const code = values[key] as string | null | undefined;
  const [{ stored, picked, offered, open }, update] = useScreenState(() => ({
    stored: [] as Tax[],
    picked: undefined as Tax | undefined,
    offered: [] as Tax[],
    open: false,
  }));
  const [presenter] = usePresenter(
    DefaultTaxPresenter,
    { showStored: (stored) => update({ stored }), offer: (offered) => update({ offered, open: true }) },
    (opened) => code && opened.lookUp(code),
  );
  // A tax just picked goes before the stored one. Where a code has no tax, the name is undefined
  // and the row shows an empty placeholder, but can still be cleared.
  const name = code ? (picked ?? stored[0])?.name : undefined;

  // The list closes first, so old offers don't show while new ones are fetched. An answer that
  // arrives after another row was tapped still sets open here, but isAsked keeps the list hidden.
  const ask = () => {
    update({ open: false });
    onAsk();
    presenter.choose(isSell);
  };
  const choose = (tax: Tax) => {
    if (!tax.taxCode) return;
    change({ [key]: tax.code });
    update({ picked: tax, open: false });
  };

  return (
    <>
      <PickerRow
        label={strings(label)}
        value={name}
        placeholder={code ? '' : undefined}
        icon="expand-more"
        onPress={ask}
        onClear={code ? () => change({ [key]: undefined }) : undefined}
        testID={key}
      />
      <TaxListPopup visibility={isAsked && open} isSell={isSell} dataSource={offered} onTaxSelected={choose} onPickerClosed={() => update({ open: false })} />
    </>
  );
}
