/*
 * Shows the valid options in a sheet as radio rows, with the custom one and its text field below
 * the list. The choice and the typed text stay in local state until Done, which sends back copies
 * of the options with the selection written into them; cancelling sends nothing. The state is
 * filled from the options on mounting, so it relies on the owner to mount the sheet anew for each
 * opening.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PillButton } from '@/component/button/PillButton';
import { ChoiceMark } from '@/component/form/ChoiceMark';
import { TextInputView } from '@/component/form/TextInputView';
import { AppDivider } from '@/component/frame/AppDivider';
import { ListRow } from '@/component/list/ListRow';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { NumberOption } from './assignment';

interface SerialBatchSelectProps {
  title: string;
  documentItemList: NumberOption[];
  onPickerCancelled(): void;
  /** Gets the options that were shown, one of them selected at most. */
  onPickerDone(options: NumberOption[]): void;
}

/** One number from a list, or a new one that is typed. Its owner draws it while it is open. */
export function SerialBatchSelectComponent({ title, documentItemList, onPickerCancelled, onPickerDone }: SerialBatchSelectProps) {
  const { height } = useWindowDimensions();
  // Options that aren't valid are left out from here on: they are neither drawn nor part of what
  // done sends back.
  const options = documentItemList.filter(({ isValid }) => isValid);
  const custom = options.find(({ isCustom }) => isCustom);
  const listed = options.filter(({ isCustom }) => !isCustom);
  // The choice is the option object itself and is compared by identity, so the owner has to pass
  // the same objects on each render. Equal copies would leave no row marked.
  const [chosen, choose] = useState(options.find(({ isSelected }) => isSelected));
  const [typed, setTyped] = useState(custom?.serialBatchNumber ?? '');
  // Both sides are trimmed, so a typed "A1 " matches a listed A1. A match disables Done and puts
  // an error on the field.
  const repeats = !!custom && listed.some(({ serialBatchNumber }) => serialBatchNumber.trim() === typed.trim());

  // The typed text goes into the custom option whether it is chosen or not, and the owner tells by
  // isSelected which one counts. With nothing chosen no option has it set, and the owner closes
  // the sheet without a change.
  const done = () =>
    onPickerDone(options.map((option) => ({ ...option, isSelected: option === chosen, ...(option.isCustom && { serialBatchNumber: typed.trim() }) })));

  // Shared by the listed numbers and the custom option, so that both act as one group although
  // they are drawn in different places.
  const row = (option: NumberOption, text: string, testID: string) => (
    <ListRow role="radio" aria-checked={option === chosen} onPress={() => choose(option)} testID={testID}>
      <ChoiceMark shape="radio" chosen={option === chosen} />
      <View style={styles.text}>
        <AppText kind="choice">{text}</AppText>
        {!!option.detail && (
          <AppText kind="detail" tone="secondary">
            {option.detail}
          </AppText>
        )}
      </View>
    </ListRow>
  );

  return (
    <Sheet visibility onClose={onPickerCancelled} label={title} testID="numberPickerLayer">
      <View style={styles.head}>
        <AppText kind="heading" role="heading" style={styles.text}>
          {title}
        </AppText>
        <PillButton text={strings('Done')} disabled={repeats} onPress={done} testID="numberPickerDone" />
      </View>
      <AppDivider />
      <FlatList
        data={listed}
        extraData={chosen}
        keyExtractor={(_, place) => String(place)}
        renderItem={({ item }) => row(item, item.serialBatchNumber.trim(), `numberOption_${item.serialBatchNumber}`)}
        keyboardShouldPersistTaps="handled"
        style={[styles.list, { maxHeight: height * 0.45 }]}
      />
      {/* Below the list and not in it, where hundreds of numbers would hide it. */}
      {custom && row(custom, strings('badge_custom_field'), 'customNumberOption')}
      {custom && (chosen === custom || typed !== '') && (
        <TextInputView
          isSingleLine
          autoFocus={!custom.serialBatchNumber}
          autoCorrect={false}
          editable={chosen === custom}
          label={strings('badge_custom_field')}
          placeholder={strings('type_number')}
          value={typed}
          onChange={setTyped}
          error={repeats ? strings('number_is_listed') : undefined}
          wholeTestID="customNumber"
          style={styles.custom}
        />
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: dimension.horizontalDefault },
  text: { flex: 1 },
  list: { flexGrow: 0, flexShrink: 1 },
  custom: { marginHorizontal: dimension.horizontalDefault, marginBottom: dimension.verticalLarge },
});
