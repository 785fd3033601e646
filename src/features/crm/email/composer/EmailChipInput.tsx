import { useRef, useState } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { getFieldStyle } from '@/component/form/getFieldStyle';
import { AppText, textKinds, textTones } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { Store, useStore } from '@/core/screen/Store';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors } from '@/core/theme/ThemeConstants';
import { addressesIn, withAddresses } from './addresses';

const BACKSPACE = 'Backspace';
const DELIMITERS = [',', ';', ' '];

interface EmailChipInputProps extends TextInputProps {
  /** The first chips; read once. */
  entries?: string[];
  /** What ends an address while it is typed. */
  delimiters?: string[];
  /** Gets the chips after every change, and whenever an entry ends. */
  onSubmit?(chips: string[]): void;
  /** Gets the text that is no chip yet. */
  onTyped?(text: string): void;
}

/** A field for several addresses: each finished one becomes a chip, also of those pasted together, and a tap takes it back for editing. */
export function EmailChipInput({ entries, delimiters = DELIMITERS, onSubmit, onTyped, placeholder, ...input }: EmailChipInputProps) {
  const field = useRef<TextInput>(null);
  // The submit key and the loss of focus come before the next drawing, and each must see what the other has done.
  const [state] = useState(() => new Store({ chips: entries ?? [], text: '' }));
  const shown = useStore(state);
  const hint = placeholder ?? strings('Start by typing an email');

  const show = (text: string, chips?: string[]) => {
    state.set(chips ? { text, chips } : { text });
    onTyped?.(text);
    if (chips) onSubmit?.(chips);
  };
  const onChangeText = (text: string) => {
    const { chips } = state.get();
    if (text === chips.at(-1)) show('');
    else if (addressesIn(text).length && delimiters.includes(text.slice(-1))) show('', withAddresses(chips, text));
    else show(text);
  };
  const endEntry = () => {
    const { chips, text } = state.get();
    if (addressesIn(text).length) show('', withAddresses(chips, text));
    else onSubmit?.(chips);
  };
  const takeBack = (index: number) => {
    const { chips } = state.get();
    show(
      chips[index] ?? '',
      chips.filter((_, place) => place !== index),
    );
    field.current?.focus();
  };

  return (
    <View style={styles.row}>
      {shown.chips.map((value, index) => (
        <Chip key={value} index={index} value={value} onPress={takeBack} />
      ))}
      <TextInput
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        clearButtonMode="while-editing"
        placeholderTextColor={ApplicationTheme.hint}
        testID="emailRecipients"
        {...input}
        ref={field}
        aria-label={hint}
        // Behind a chip there is no room for it.
        placeholder={shown.chips.length ? undefined : hint}
        value={shown.text}
        onChangeText={onChangeText}
        onSubmitEditing={endEntry}
        onBlur={endEntry}
        onKeyPress={(event) => {
          const { chips, text } = state.get();
          if (event.nativeEvent.key !== BACKSPACE || text || !chips.length) return;
          event.preventDefault();
          takeBack(chips.length - 1);
        }}
        style={[getFieldStyle(), textKinds.body, textTones.primary, styles.field]}
      />
    </View>
  );
}

function Chip({ index, value, onPress }: { index: number; value: string; onPress(index: number): void }) {
  return (
    <Touchable onPress={() => onPress(index)} hitSlop={6} style={styles.chip} testID={`emailChip_${value}`}>
      <AppText kind="detail">{value}</AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, paddingVertical: 4 },
  field: { flexGrow: 1, flexBasis: 150, minWidth: 150, paddingHorizontal: 0, paddingVertical: 10 },
  chip: { maxWidth: '100%', marginVertical: 5, paddingHorizontal: 10, paddingVertical: 5, borderRadius: 15, backgroundColor: colors.grey5 },
});
