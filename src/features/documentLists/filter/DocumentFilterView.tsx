/*
 * Draws the filter sheet of a document list and lets the user edit a working copy of the list's
 * filter. Each control sends a partial change into that copy, and the owner hears of it when
 * "apply" is pressed. "Reset" hands over nothing, whatever was chosen before. Neither button
 * closes the sheet here: the owner does that through `visible`.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { CustomFieldIntegrationComponent } from '@/component/customFields/CustomFieldIntegrationComponent';
import type { CustomFieldInput } from '@/component/customFields/data/records';
import { SheetRow } from '@/component/form/SheetRow';
import { AppDivider } from '@/component/frame/AppDivider';
import { Sheet } from '@/component/sheet/Sheet';
import { type DocumentType, natureOf } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { useScreenState } from '@/core/screen/useScreenState';
import { dimension } from '@/core/theme/ThemeConstants';
import { convertTypeToFieldModule } from '@/features/documentEditor/data/convertTypeToFieldModule';
import type { DocumentFilter } from '../data/listQuestion';
import { type Choice, DocumentFilterDataProvider as offered, resolveChoice } from './DocumentFilterDataProvider';

interface FilterProps {
  visible: boolean;
  /**
   * Undefined when the list is not filtered; editing then starts from an empty object.
   */
  filterData?: DocumentFilter;
  type: DocumentType;
  onDismiss(): void;
  /** Nothing for "reset". */
  onFilterAction(filter?: DocumentFilter): void;
}

/** Each showing starts from the list's filter, so what was not applied is dropped. */
export function DocumentFilterView(props: FilterProps) {
  // The sheet takes half the window but at least 320: a height of 800 gives 400, one of 500 gives
  // 320.
  const { height } = useWindowDimensions();
  return (
    <Sheet visibility={props.visible} onClose={props.onDismiss} label={strings('filter')} style={{ height: Math.max(height / 2, 320) }} testID="filterClose">
      <Fields {...props} />
    </Sheet>
  );
}

/**
 * An emptied list becomes undefined, the same as fields that were never set. An empty array would
 * count as present and hide the divider that is drawn while there are no custom fields.
 */
const filled = (fields: CustomFieldInput[]) => (fields.length ? fields : undefined);

/**
 * The working copy lives in this inner component and not in the one that draws the sheet, so it
 * starts again from `filterData` when the fields are mounted anew.
 */
function Fields({ filterData, type, onFilterAction }: FilterProps) {
  // Each control passes just its own key to `update`, so the other parts of the filter have to be
  // kept by it.
  const [filter, update] = useScreenState<DocumentFilter>(() => filterData ?? {});
  // A type without a name of its own gets an empty one in the label.
  const fieldsOf = (name?: string) => strings('custom_fields_of', { name: name ?? '' });
  return (
    <>
      <ScrollView contentContainerStyle={styles.fields} keyboardShouldPersistTaps="handled">
        <Select
          id="filterStatus"
          label={offered.getStatusTitle(type)}
          title={strings('status')}
          choices={offered.getDocStatus(type)}
          value={filter.docStatus}
          onChange={(docStatus) => update({ docStatus })}
        />
        <Select
          id="filterGoods"
          label={offered.getFFOrGRTitle(type)}
          choices={offered.getFFOrGROptions(type)}
          value={filter.ffOrGRStatus}
          onChange={(ffOrGRStatus) => update({ ffOrGRStatus })}
        />
        {natureOf(type).recurs && (
          <Select
            id="filterRecurring"
            label={offered.getRecurringTitle()}
            choices={offered.getRecurringOptions()}
            value={filter.recurringStatus}
            onChange={(recurringStatus) => update({ recurringStatus })}
          />
        )}
        <CustomFieldIntegrationComponent
          moduleName={convertTypeToFieldModule(type)}
          appName="ERP"
          layoutType="SAME_LINE"
          label={fieldsOf(offered.getCustomFieldTitle(type))}
          inputList={filter.moduleCustomField}
          onDataChanged={(fields) => update({ moduleCustomField: filled(fields) })}
          startNew={undefined}
        />
        {!filter.moduleCustomField && <AppDivider />}
        <CustomFieldIntegrationComponent
          moduleName="PRODUCT"
          appName="ERP"
          layoutType="SAME_LINE"
          label={fieldsOf(strings('product'))}
          inputList={filter.productCustomField}
          onDataChanged={(fields) => update({ productCustomField: filled(fields) })}
          startNew={undefined}
        />
      </ScrollView>
      <View style={styles.buttons}>
        <WideButton outlined text={strings('reset')} onPress={() => onFilterAction()} style={styles.button} testID="filterReset" />
        <WideButton text={strings('apply')} onPress={() => onFilterAction(filter)} style={styles.button} testID="filterApply" />
      </View>
    </>
  );
}

interface SelectProps<Value> {
  /**
   * Prefix of the row's test ids, for example `filterStatus` in `filterStatusSelectTextAction`.
   */
  id: string;
  label: string;
  /**
   * Needed where the heading of the options differs from the label: the status row can be labelled
   * "payment" while its options are headed "status".
   */
  title?: string;
  choices: Choice<Value>[];
  value?: Value;
  /**
   * Receives undefined when "All" is chosen, which clears that part of the filter.
   */
  onChange(value?: Value): void;
}

function Select<Value>({ id, label, title, choices, value, onChange }: SelectProps<Value>) {
  // `chosen` is taken from the same array that is passed as `options`, so comparing by identity
  // below works although the choices are built anew at each rendering. A value that matches none
  // shows "All".
  const chosen = resolveChoice(choices, value);
  return (
    <SheetRow
      label={label}
      value={chosen?.name}
      iconName="chevron-right"
      title={title}
      options={choices}
      nameOf={({ name }) => name}
      isChosen={(choice) => choice === chosen}
      onChosen={({ data }) => onChange(data)}
      testIdPrefix={id}
    />
  );
}

const styles = StyleSheet.create({
  fields: { paddingTop: dimension.verticalSmall, paddingHorizontal: dimension.horizontalDefault },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: dimension.verticalDefault, padding: dimension.horizontalDefault },
  button: { minWidth: 112 },
});
