import { type Ref, useLayoutEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { strings } from '@/core/localisation/strings';
import { useLatest } from '@/core/screen/useLatest';
import { usePresenter } from '@/core/screen/usePresenter';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { CustomFieldListIntegrationPresenter } from './CustomFieldListIntegrationPresenter';
import { CustomFieldRow } from './CustomFieldRow';
import { CustomFieldSelectDialog } from './CustomFieldSelectDialog';
import type { Completion } from './customFieldsOf';
import { DropdownSelectComponent } from './DropdownSelectComponent';
import { followPick, getOfferedOptions } from './data/dependentOptions';
import { hasSameValues, lacksMandatory, setupCustomFieldInput, withMandatory, withSavedValues, withValue } from './data/inputs';
import type { CustomFieldApp, CustomFieldDimension, CustomFieldInput, CustomFieldIntegrationLayoutType, CustomFieldModule } from './data/records';

type Start =
  /** Shows every active field, with its value of `existingCFData` or its default, and reports them once they are loaded. */
  | { showDefault: true; startNew?: undefined }
  | {
      showDefault?: undefined;
      /**
       * For a new record, which starts with the mandatory fields: lets `complete` add them to the form's list, as no change by
       * the user. `undefined` for a stored record and a filter. `customFieldsOf` makes it for a form.
       */
      startNew: ((complete: Completion) => void) | undefined;
    };

export type CustomFieldIntegrationProps = Start & {
  /** Read once, like `appName`: give the component another `key` for another module. */
  moduleName: CustomFieldModule;
  appName: CustomFieldApp;
  /** A new list replaces the shown one, unless it is empty. Its records are never changed. */
  inputList?: readonly CustomFieldInput[] | null;
  /** Gets the whole list after every change. */
  onDataChanged(list: CustomFieldInput[]): void;
  /** Where the form scrolls to when a mandatory field is empty: its `place`. */
  place?: { ref: Ref<View> };
  layoutType?: CustomFieldIntegrationLayoutType;
  existingCFData?: readonly CustomFieldInput[] | null;
  /** What is saved depends on the definitions, such as a budget or a tax by location: no save goes out before they are there. */
  needed?: boolean;
  /** Gets the definitions once they are loaded. */
  mainList?(definitions: CustomFieldDimension[]): void;
  label?: string;
  isViewMode?: boolean;
  showDivider?: boolean;
  dividerStyle?: StyleProp<ViewStyle>;
};

/** The organisation's own fields within a form. It has no margins at its sides: the form gives those of its other rows. */
export function CustomFieldIntegrationComponent(props: CustomFieldIntegrationProps) {
  const { moduleName, inputList, onDataChanged, startNew, layoutType, showDefault, existingCFData, mainList, label, isViewMode, showDivider, dividerStyle } =
    props;
  /** `start` is the list as it came, without the user's hand. */
  const [held, hold] = useState({ given: inputList, list: inputList ?? [], start: inputList ?? [], edited: false });
  if (held.given !== inputList) {
    const isOther = !!inputList?.length && inputList !== held.list;
    hold({ ...held, given: inputList, ...(isOther && { list: inputList, start: inputList }) });
  }
  const [definitions, setDefinitions] = useState<CustomFieldDimension[]>();
  const [pickingCode, setPickingCode] = useState<string>();

  const shown = definitions?.length ? held.list.map((input) => setupCustomFieldInput(input, definitions)) : held.list;
  const picking = shown.find(({ code }) => code === pickingCode);

  const report = (changed: CustomFieldInput[]) => {
    // What was typed and undone is no change.
    const list = hasSameValues(changed, held.start) ? [...held.start] : changed;
    hold((before) => ({ ...before, list, edited: true }));
    onDataChanged(list);
  };

  const addMandatory = (known: CustomFieldDimension[]) => {
    if (startNew && lacksMandatory(inputList ?? [], known)) startNew((list) => withMandatory(list ?? [], known, moduleName));
  };
  // Another list may lack them again, such as that of another product.
  useLayoutEffect(() => addMandatory(definitions ?? []));

  const view = {
    showDefinitions(loaded: CustomFieldDimension[]) {
      // What was typed while the definitions were on their way goes before what was saved.
      const filled = showDefault && loaded.length ? withSavedValues(loaded, [...(held.edited ? held.list : []), ...(existingCFData ?? [])]) : undefined;
      if (filled) report([...filled]);
      addMandatory(loaded);
      setDefinitions(filled ?? loaded);
      mainList?.(filled ?? loaded);
    },
  };
  // Only a new record waits for its mandatory fields. One that is refused may lack a field that has become mandatory since: the form then offers it.
  const options = { needed: props.needed, ...(startNew && { awaited: true, catchesUp: true as const }) };
  usePresenter(CustomFieldListIntegrationPresenter, view, (opened) => opened.getCustomFields(moduleName, props.appName, options));

  const latestChange = useLatest((code: string, value: string) => report(withValue(shown, code, value)));
  const [change] = useState(() => (code: string, value: string) => latestChange()(code, value));

  const pick = (text: string) => {
    setPickingCode(undefined);
    if (!picking || text === picking.value) return;
    const picked = withValue(shown, picking.code, text);
    report(picked);
    const followed = followPick(picking, text, picked);
    if (followed) report(followed);
  };

  return (
    <View {...props.place} style={isViewMode && styles.untouchable}>
      {showDivider && <View style={dividerStyle ?? styles.divider} />}
      <CustomFieldSelectDialog
        hideSelection={showDefault || isViewMode}
        keepsMandatory={!!startNew}
        moduleName={moduleName}
        allItems={definitions}
        label={label}
        title={strings('label_title_custom_field_list')}
        selectedItems={shown}
        onAddClicked={report}
      />
      {shown.map(({ code, label, value, fieldType, maxLength, mandatory }) => (
        <CustomFieldRow
          key={code}
          {...{ code, label, value, fieldType, maxLength, mandatory }}
          layoutType={layoutType}
          disabled={isViewMode}
          onChange={change}
          onOpenOptions={setPickingCode}
        />
      ))}
      <DropdownSelectComponent
        visibility={!!picking}
        title={strings('label_drop_down_value')}
        itemList={picking ? getOfferedOptions(picking, shown).map(({ value }) => value) : []}
        selectedItem={picking?.value}
        onAddClicked={pick}
        onCancelClicked={() => setPickingCode(undefined)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  untouchable: { pointerEvents: 'none' },
  divider: { height: dimension.dividerHeight, backgroundColor: ApplicationTheme.navigationColor },
});
