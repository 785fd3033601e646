import { useEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native';
import { plainDigits } from '@/core/format/plainDigits';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { getFieldStyle } from './getFieldStyle';
import { useFocus } from './useFocus';

interface CodeCellsProps {
  value: string;
  onChange(code: string): void;
  /** Called when the last digit is in, whether typed, pasted or filled in from a text message, and by the keyboard's own key, at any length. */
  onSubmit?(code: string): void;
  /** For pages with a dark background. */
  onDark?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const cells = [0, 1, 2, 3, 4, 5];

/** Takes a one-time code of six digits. It has the focus from the start, and again when its owner empties it. */
export function CodeCells({ value, onChange, onSubmit, onDark, style, testID = 'codeCells' }: CodeCellsProps) {
  const input = useRef<TextInput>(null);
  const [focused, focusHandlers] = useFocus();
  const empty = value === '';

  useEffect(() => {
    if (empty) input.current?.focus();
  }, [empty]);

  function change(text: string) {
    // Codes are also pasted, as "123 456" or "123-456".
    const code = plainDigits(text).replace(/\D/g, '').slice(0, cells.length);
    if (code === value) return;
    onChange(code);
    if (code.length === cells.length) onSubmit?.(code);
  }

  return (
    <View style={[styles.row, style]}>
      {cells.map((cell) => {
        const active = focused && cell === Math.min(value.length, cells.length - 1);
        return (
          <View key={cell} aria-hidden style={[styles.cell, onDark && styles.dark, active && (onDark ? styles.activeOnDark : styles.active)]}>
            {active && !value[cell] ? <View style={[styles.caret, onDark && styles.light]} /> : null}
            <AppText kind="headline" style={onDark && styles.lightDigit}>
              {value[cell]}
            </AppText>
          </View>
        );
      })}
      {/* One field over all cells takes what is typed: the system can then fill in or paste the whole code. */}
      <TextInput
        ref={input}
        testID={testID}
        aria-label={strings('verification_code')}
        value={value}
        onChangeText={change}
        onSubmitEditing={() => onSubmit?.(value)}
        blurOnSubmit={false}
        {...focusHandlers}
        autoFocus
        caretHidden
        autoComplete="one-time-code"
        keyboardType="number-pad"
        style={[getFieldStyle(), styles.input]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: dimension.horizontalSmall, width: 260, height: 48 },
  cell: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.grey4,
    borderRadius: dimension.border.normal,
    backgroundColor: colors.white,
  },
  dark: { borderColor: colors.rowRecord, backgroundColor: colors.rowRecord },
  active: { borderColor: ApplicationTheme.secondary },
  activeOnDark: { borderColor: '#8D83A3' },
  lightDigit: { color: colors.white },
  caret: { width: 2, height: '45%', backgroundColor: ApplicationTheme.secondary },
  light: { backgroundColor: colors.white },
  /** Its text is too small for a finger to put the caret anywhere but at the end. */
  input: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, padding: 0, fontSize: 1, color: 'transparent', backgroundColor: 'transparent' },
});
