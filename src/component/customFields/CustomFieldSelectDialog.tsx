import { useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { PillButton } from '@/component/button/PillButton';
import { Touchable } from '@/component/button/Touchable';
import { EmptyView } from '@/component/feedback/EmptyView';
import { TickRow } from '@/component/form/TickRow';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { chosenInputs } from './data/inputs';
import type { CustomFieldDimension, CustomFieldInput } from './data/records';

interface CustomFieldSelectDialogProps {
  /** The line is then a mere heading. */
  hideSelection?: boolean;
  /** Mandatory fields can't be taken out. */
  keepsMandatory?: boolean;
  moduleName: string;
  /** Absent until the definitions have been loaded. */
  allItems?: readonly CustomFieldDimension[];
  label?: string;
  title: string;
  selectedItems: readonly CustomFieldInput[];
  onAddClicked(list: CustomFieldInput[]): void;
}

/** The line above a form's custom fields, and the sheet in which the user chooses those to fill in. Closing it applies the marks. */
export function CustomFieldSelectDialog(props: CustomFieldSelectDialogProps) {
  const { hideSelection, keepsMandatory, moduleName, allItems, label = strings('doc_fil_custom_field'), title, selectedItems, onAddClicked } = props;
  /** The marks that the user has moved, by code, for as long as the sheet is open. */
  const [moved, setMoved] = useState<Record<string, boolean>>();
  const isMarked = ({ code }: CustomFieldDimension) => moved?.[code] ?? selectedItems.some((input) => input.code === code);
  /** A field that has been deactivated since has no row, and keeps what was saved in it. */
  const isUnlisted = ({ code }: CustomFieldInput) => !allItems?.some((field) => field.code === code);

  const close = () => {
    setMoved(undefined);
    // Without the definitions nothing is marked, and applying that would take every value away. Whoever only had a look has changed nothing.
    if (allItems && Object.keys(moved ?? {}).length)
      onAddClicked([...chosenInputs(allItems.filter(isMarked), selectedItems, moduleName), ...selectedItems.filter(isUnlisted)]);
  };

  return (
    <>
      <Touchable
        role={hideSelection ? 'heading' : 'button'}
        disabled={hideSelection}
        onPress={() => setMoved({})}
        style={styles.line}
        testID={`customFieldChooser_${moduleName}`}
      >
        <AppText kind="label" style={styles.text}>
          {label}
        </AppText>
        {!hideSelection && <Icon name="expand-more" />}
      </Touchable>
      <Sheet visibility={!!moved} onClose={close} closesOnCardTap label={title} testID="customFieldChooserOverlay">
        <View style={[styles.line, styles.inset, styles.head]}>
          <AppText kind="heading" role="heading" style={styles.text}>
            {title}
          </AppText>
          <PillButton text={strings('Done')} onPress={close} testID="customFieldChooserDone" />
        </View>
        <AppDivider />
        <FlatList
          data={allItems}
          keyExtractor={({ code }) => code}
          renderItem={({ item }) =>
            keepsMandatory && item.mandatory ? (
              // A tap on the row would go through to the sheet, and close it.
              <Pressable onPress={() => {}} accessible={false} tabIndex={-1} style={styles.locked}>
                <TickRow text={item.label} ticked disabled onChange={() => {}} />
              </Pressable>
            ) : (
              <TickRow text={item.label} ticked={isMarked(item)} onChange={(marked) => setMoved({ ...moved, [item.code]: marked })} />
            )
          }
          ListEmptyComponent={<EmptyView icon="file" message={strings('no_data_found')} />}
          style={styles.list}
          contentContainerStyle={[styles.inset, styles.rows]}
        />
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 48 },
  text: { flex: 1 },
  locked: { opacity: 0.5, cursor: 'auto' },
  inset: { paddingHorizontal: dimension.horizontalDefault },
  head: { paddingVertical: dimension.verticalSmall },
  list: { flexGrow: 0, height: dimension.optionModalHeight - 60 },
  rows: { flexGrow: 1, paddingVertical: dimension.verticalExtraSmall },
});
