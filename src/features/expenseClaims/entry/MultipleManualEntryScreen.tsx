/*
 * Lets several claims be entered as rows of one form and files them together through the
 * presenter. Rows start from photographed receipts or from one blank entry, and changes to them go
 * through the form's state, addressed by row key. On saving, the form checks the entries, then
 * sends the group body along with the keys, by which the presenter recognises entries it has
 * created before. A successful save reports the first draft, if there is one, and closes the
 * screen.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { RemoveButton } from '@/component/button/RemoveButton';
import { Touchable } from '@/component/button/Touchable';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { typedRow } from '@/component/form/typedRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { usePresenter } from '@/core/screen/usePresenter';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import {
  type AnalysedReceipt,
  type ExpenseCategory,
  entryOfReceipt,
  getClaimCurrency,
  getDefaultManualEntryData,
  groupClaimBody,
  type ManualEntryData,
} from '../data/claims';
import { ClaimEntry, type EntryPatch } from './ClaimEntry';
import { groupFault } from './checks';
import { ManualEntryPresenter } from './ManualEntryPresenter';

/** The key stays with its entry when one above it is removed. */
interface Row {
  /**
   * Must be unique within the form and must not be reused, since both React and the presenter's
   * record of created claims go by it.
   */
  key: number;
  entry: ManualEntryData;
}

/**
 * Without a list there is one blank row; an empty list gives no rows, and saving then asks for a
 * claim. Receipts without a picture are dropped. Keys count down from 0, so three receipts get 0,
 * -1 and -2, while added rows get 1, 2 and so on, and the two kinds cannot collide.
 */
function firstRows(receipts?: AnalysedReceipt[] | null): Row[] {
  if (!receipts) return [{ key: 0, entry: getDefaultManualEntryData() }];
  return receipts.filter(({ documentImageObject }) => documentImageObject).map((receipt, place) => ({ key: -place, entry: entryOfReceipt(receipt) }));
}

const entriesOf = (rows: Row[]) => rows.map(({ entry }) => entry);
/**
 * A patch given as a function receives the row's current entry. Fields that the patch leaves out
 * keep their values.
 */
const patched = (row: Row, patch: EntryPatch): Row => ({ ...row, entry: { ...row.entry, ...(typeof patch === 'function' ? patch(row.entry) : patch) } });

/** Any number of claims, under one name if the user gives one. Their pictures go out after the form has closed. */
export function MultipleManualEntryScreen({ route }: ScreenProps<'MultipleManualEntryScreen'>) {
  const { claimData, isAdmin, submitted, cancelled } = route.params;
  const close = useCloseScreen();
  const [categories, showCategories] = useState<ExpenseCategory[]>([]);
  const [currency, showCurrency] = useState(getClaimCurrency);
  function onSaved(draft?: ManualEntryData) {
    submitted(draft);
    close();
  }
  const [presenter, work] = usePresenter(ManualEntryPresenter, { showCategories, showCurrency, onSaved }, (opened) => opened.open(isAdmin));
  const form = useForm({
    start: () => ({ name: '', rows: firstRows(claimData), added: 0 }),
    checks: { rows: (rows) => groupFault(entriesOf(rows)) },
    faults: 'alert',
    alertTitle: strings('alert'),
    // Entries and keys are mapped from the same rows in the same order, because the presenter
    // pairs them by place.
    send: ({ name, rows }) =>
      presenter.createMultipleExpenseClaim(
        groupClaimBody(name, entriesOf(rows)),
        rows.map(({ key }) => key),
      ),
  });

  // Receipts that were photographed are lost with the form, even before anything is typed.
  useUnsaved(() => !!claimData?.length);
  // Leaving with the back button also tells the opener through cancelled; closing after a save
  // does not.
  function leave() {
    close();
    cancelled?.();
  }

  // The counter goes up and is not lowered by a removal. Add, remove and add again gives keys 1
  // and 2, so the new row cannot be taken for the removed one, whose claim may already exist.
  const add = () => form.change(({ rows, added }) => ({ added: added + 1, rows: [...rows, { key: added + 1, entry: getDefaultManualEntryData() }] }));
  const remove = (key: number) => form.change(({ rows }) => ({ rows: rows.filter((row) => row.key !== key) }));
  const change = (key: number, patch: EntryPatch) => form.change(({ rows }) => ({ rows: rows.map((row) => (row.key === key ? patched(row, patch) : row)) }));

  return (
    <ScreenFrame title={strings('new_claim')} onBack={leave} work={work} rightButtonTextName={strings('save')} onRightButtonClick={form.submit}>
      <FormScroll form={form} addedRows={form.values.added}>
        <FormBlock>
          <SelectTextInputView
            {...form.field('name')}
            {...typedRow}
            wide
            label={strings('group_claim')}
            placeHolder={strings('enter_group_claim_name')}
            testID="ClaimGroup"
          />
        </FormBlock>
        {form.values.rows.map(({ key, entry }, index) => (
          <FormBlock key={key}>
            <ClaimEntry
              index={index}
              entry={entry}
              change={(patch) => change(key, patch)}
              categories={categories}
              busy={work.refreshing}
              renewCategories={presenter.renewCategories}
              currency={currency}
            />
            <RemoveButton onPress={() => remove(key)} testID={`claimRemove${index}`} />
          </FormBlock>
        ))}
        <Touchable onPress={add} style={styles.button} testID="claimAdd">
          <AppText kind="label" tone="brand">
            {strings('new_claim')}
          </AppText>
          <Icon name="add-circle" color={colors.purple} />
        </Touchable>
      </FormScroll>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  button: {
    alignSelf: 'flex-end',
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalSmall,
    minHeight: 44,
    marginTop: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalDefault,
  },
});
