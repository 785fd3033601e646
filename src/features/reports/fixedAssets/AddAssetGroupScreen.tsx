/*
 * Shows the form for an asset group, a new one or, if the route brings initialData, a stored one.
 * The form keeps the values and their checks, and its send turns them into a body for the
 * presenter to save. A saved group refreshes the list that opened the form and closes the screen;
 * a taken name raises an alert and leaves the entries in place. Without the right to change fixed
 * assets the form is read-only and has no save button.
 */
import { useState } from 'react';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { typedRow } from '@/component/form/typedRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { mayChange } from '@/core/permissions/permissions';
import { usePresenter } from '@/core/screen/usePresenter';
import { alert } from '@/platform/alert';
import { AddAssetGroupPresenter } from './groupPresenters';
import { type AddAssetGroupType, groupBody, groupChecks, groupValuesOf } from './groupValues';
import { MethodRows } from './MethodRows';

/**
 * Each first entry is at once a key of the form's values, the type handed to the search and the
 * test id prefix. `as const` keeps them literal types, so that a misspelt key doesn't compile.
 */
const accountRows = [
  ['depreciationExpense', 'depreciation_expense'],
  ['depreciationAccount', 'depreciation_account'],
  ['assetAccount', 'asset_account'],
] as const;

export function AddAssetGroupScreen({ navigation, route }: ScreenProps<'AddAssetGroupScreen'>) {
  const { initialData, refreshList } = route.params;
  const close = useCloseScreen();
  // The initializer runs on the first render alone, so the form doesn't switch between editing and
  // reading while it is open.
  const [mayEdit] = useState(() => mayChange('fixedAssets'));
  const [presenter, work] = usePresenter(AddAssetGroupPresenter, {
    onNameTaken: () => alert('', strings('asset_group_name_exists')),
    onSaved() {
      refreshList();
      close();
    },
  });
  const form = useForm({
    start: () => groupValuesOf(initialData),
    checks: groupChecks,
    faults: 'alert',
    // The id is undefined for a new group and the stored one for an edit.
    send: (values) => presenter.save(groupBody(values, initialData?.id)),
  });
  // Opens the search for one of the accounts. The search returns the type it was given along with
  // the account, so the choice lands under the key of the row that was tapped, and the patch names
  // no other.
  const choose = (type: AddAssetGroupType) =>
    navigation.navigate('SearchAssetGroupScreen', {
      type,
      chosenCode: form.values[type]?.code,
      searchSelectItem: (chosenFor, account) => form.change({ [chosenFor]: account }),
    });

  return (
    <ScreenFrame
      title={mayEdit ? strings(initialData ? 'update_group_asset' : 'add_asset_group') : form.values.name}
      work={work}
      rightButtonTextName={mayEdit ? strings('save') : undefined}
      onRightButtonClick={form.submit}
    >
      <FormScroll form={form} readOnly={!mayEdit}>
        <FormBlock title={strings('asset_account_details')}>
          <SelectTextInputView
            {...form.field('name')}
            {...typedRow}
            label={strings('asset_group_name')}
            placeHolder={strings('asset_group_name')}
            required
            wide
            testID="AssetGroupName"
          />
          {accountRows.map(([type, label]) => (
            <SelectTextView key={type} label={strings(label)} required value={form.values[type]?.name} onClick={() => choose(type)} testIdPrefix={type} />
          ))}
        </FormBlock>
        <FormBlock title={strings('accounting')} last>
          <MethodRows values={form.values} change={form.change} />
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}
