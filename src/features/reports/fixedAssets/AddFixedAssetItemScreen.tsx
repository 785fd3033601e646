/*
 * Shows the form for a fixed asset, a new one or, if the route brings initialData, a stored one.
 * Opening it fetches the asset groups, which become the options of the group row and can supply
 * the id a stored group lacks. On save the form checks its values, assetBody turns them into a
 * request, and the presenter creates or updates the asset. The list is then refreshed and the
 * screen closed. Without the right to change fixed assets the rows are read-only.
 */
import { useState } from 'react';
import { DateRow } from '@/component/form/DateRow';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SheetRow } from '@/component/form/SheetRow';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { typedRow } from '@/component/form/typedRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomActionEditView } from '@/component/sheet/BottomActionEditView';
import { getDisplayDate } from '@/core/format/dates';
import { strings, type TextKey } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { mayChange } from '@/core/permissions/permissions';
import { usePresenter } from '@/core/screen/usePresenter';
import { SequenceNumberType } from '@/features/product/data/sequenceFormats';
import { useNumberPicker } from '@/features/product/data/useNumberPicker';
import type { AssetGroup } from '../data/fixedAssets/fixedAssets';
import { AddFixedAssetItemPresenter } from './AddFixedAssetItemPresenter';
import { type AssetValues, assetBody, assetChecks, assetValuesOf, depreciates } from './assetValues';
import { MethodRows } from './MethodRows';

/**
 * These props are spread after those of the form's field, so where both set the same one, these
 * win.
 */
const textRow = (label: TextKey) => ({ ...typedRow, label: strings(label), placeHolder: strings('type_here'), wide: true });
const amountRow = (label: TextKey) => ({ ...typedRow, label: strings(label), keyboardType: 'decimal-pad' as const });

export function AddFixedAssetItemScreen({ route }: ScreenProps<'AddFixedAssetItemScreen'>) {
  const { initialData, refreshList } = route.params;
  const close = useCloseScreen();
  const [mayEdit] = useState(() => mayChange('fixedAssets'));
  // Undefined until the groups have arrived. The group row tells that apart from an empty list:
  // while it is undefined the row gets a reload, afterwards it doesn't.
  const [groups, setGroups] = useState<AssetGroup[]>();
  // Switched off for a stored asset, which keeps the number it has.
  const number = useNumberPicker(SequenceNumberType.FIXED_ASSET, { enabled: !initialData });
  const form = useForm({ start: () => assetValuesOf(initialData), checks: assetChecks, faults: 'alert' });
  const { values, change, field } = form;
  const [presenter, work] = usePresenter(
    AddFixedAssetItemPresenter,
    {
      showGroups({ content }) {
        const stored = initialData?.assetGroup;
        // Leaves out deactivated groups, except the one the stored asset is in, so that an edit
        // can still show it among the options. A group without an `active` field counts as active.
        // The stored group is matched by id, or by name if it has no id: for a stored { name:
        // 'Vehicles' }, a deactivated Vehicles stays and a deactivated Fax Machines goes.
        setGroups(content.filter(({ active, id, name }) => active !== false || (stored && (stored.id == null ? name === stored.name : id === stored.id))));
        // A group known by name alone gets its id here, as the check on the group refuses one
        // without. The search runs over the whole content, so a deactivated group is found too. If
        // no name matches, the stored group stays as it is, and saving is refused until another is
        // chosen.
        if (stored && stored.id == null) form.fill({ group: content.find(({ name }) => name === stored.name) ?? stored });
      },
      // Asks for the latest values, because `values` would be those of the render in which this
      // callback was made.
      lacksGroup: () => form.latest().group?.id == null,
      onSaved() {
        refreshList();
        close();
      },
    },
    (opened) => opened.fetchAssetGroups(),
  );
  // An edit takes id and number format from the stored asset. A new one has no id, which is what
  // makes the presenter create it, and takes the format chosen in the number picker.
  const save = (checked: AssetValues) => presenter.save(assetBody(checked, initialData ?? { sequenceFormat: number.latest().formatId }));

  // The name serves as the key read, the key changed and the test id prefix, so the two dates
  // can't be mixed up between showing and storing.
  const dateRow = (name: 'purchaseDate' | 'depreciationStartDate', label: TextKey) => (
    <DateRow
      label={strings(label)}
      value={getDisplayDate(values[name])}
      date={values[name]}
      onChosen={(date) => change({ [name]: date })}
      testIdPrefix={name}
    />
  );

  // The number row shows a stored asset's code and is disabled, while a new asset's opens the
  // picker. Residual value and threshold disappear when the method is NO_DEPRECIATION; what was
  // typed there isn't cleared, but assetBody leaves it out. Before a method is chosen both rows
  // are visible.
  return (
    <ScreenFrame
      title={mayEdit ? strings(initialData ? 'update_fixed_asset' : 'add_fixed_asset') : values.name}
      work={work}
      loading={number.loading}
      rightButtonTextName={mayEdit ? strings('save') : undefined}
      onRightButtonClick={() => form.submitTo(save)}
    >
      <FormScroll form={form} readOnly={!mayEdit}>
        <FormBlock>
          <SelectTextView
            label={strings('asset_auto_numbering_format')}
            value={initialData ? initialData.documentSequenceCode : number.code || strings('asset_auto_numbering_format')}
            iconName="expand-more"
            disabled={!!initialData}
            disableIcon={!!initialData}
            onClick={number.open}
            testIdPrefix="numberFormat"
          />
          <SelectTextInputView {...field('name')} {...textRow('asset_name')} required testID="AssetName" />
          <SheetRow
            label={strings('asset_group')}
            required
            value={values.group?.name}
            options={groups ?? []}
            empty={strings('no_asset_group')}
            nameOf={({ name }) => name}
            isChosen={({ id }) => id === values.group?.id}
            onChosen={(group) => change({ group })}
            reload={groups ? undefined : () => presenter.fetchAssetGroups()}
            testIdPrefix="assetGroup"
          />
          <SelectTextInputView {...field('serialNumber')} {...textRow('serial_number')} testID="SerialNumber" />
          <SelectTextInputView {...field('description')} {...textRow('description')} testID="Description" />
          {dateRow('purchaseDate', 'purchase_date')}
          <SelectTextInputView {...field('purchasePrice')} {...amountRow('purchase_price')} required testID="PurchasePrice" />
          <SingleTextSwitchView text={strings('opening_asset')} isSwitched={values.openingAsset} onValueChange={(openingAsset) => change({ openingAsset })} />
          <SelectTextInputView {...field('openingDepreciation')} {...amountRow('opening_depreciation')} testID="OpeningDepreciation" />
        </FormBlock>
        <FormBlock title={strings('depreciation')} last>
          {dateRow('depreciationStartDate', 'depreciation_start_date')}
          <MethodRows values={values} change={change} />
          {depreciates(values) && (
            <>
              <SelectTextInputView {...field('residualValue')} {...amountRow('residual_value')} testID="ResidualValue" />
              <SelectTextInputView {...field('threshold')} {...amountRow('depreciation_threshold')} testID="DepreciationThreshold" />
            </>
          )}
        </FormBlock>
      </FormScroll>
      <BottomActionEditView {...number.sheet} />
    </ScreenFrame>
  );
}
