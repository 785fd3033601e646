import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, type TextInput, View, type ViewStyle } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { AppDivider } from '@/component/frame/AppDivider';
import { textKinds, textTones } from '@/component/text/AppText';
import { findRows } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { useLatest } from '@/core/screen/useLatest';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppTextInput } from './AppTextInput';
import { FieldError } from './FieldError';
import { keepsFocus, type Suggestion, SuggestionList } from './SuggestionList';

export type { Suggestion };

interface SuggestionFieldProps<Entry extends Suggestion> {
  /** Those whose title or description holds the typed text are offered. */
  entries: readonly Entry[];
  /** The title of what is chosen. The field shows it whenever the user isn't typing. */
  value?: string | null;
  onSelect(entry: Entry): void;
  /** The typed text, also an emptied one. */
  onSearch?(text: string): void;
  /**
   * How long after the last key `onSearch` is called, in ms; at once without it. It then asks for the entries: again for '' once the list
   * closes, so that the next time all are offered and not the last hits.
   */
  searchDelay?: number;
  /** Told when the list opens. */
  onOpen?(): void;
  /** Gives the field its clear button. */
  onClear?(): void;
  placeholder?: string;
  /** What the list says while there are no entries and nothing is typed. Without it no list shows then. */
  empty?: string;
  /** The only row when a typed text finds nothing. */
  noHitsText?: string;
  /** Makes that row a button, which gets the typed text. */
  onNoHits?(text: string): void;
  /** Given after a failed search. What it would have found may exist, so the row offers to try again instead. */
  retry?(): void;
  /** The owner's entries are the hits already, found by more than their texts. */
  unfiltered?: boolean;
  /** The list outlasts the focus, so that the keyboard can be put away to read it. */
  staysOpen?: boolean;
  /** A search is under way. */
  busy?: boolean;
  disabled?: boolean;
  error?: string;
  maxHeight?: number;
  hideDivider?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Of the input. Rows add "_" and their id; the other parts "List", "NoHits", "Clear", "Toggle" and "Error". */
  testID?: string;
}

/** A field that offers entries below itself while the user types. */
export function SuggestionField<Entry extends Suggestion>(props: SuggestionFieldProps<Entry>) {
  const { entries, value, onSelect, onSearch, searchDelay, onOpen, onClear, placeholder, empty, noHitsText = strings('no_records_found'), onNoHits } = props;
  const { retry, unfiltered, staysOpen, disabled, error, maxHeight = 200, hideDivider, style, testID = 'suggestionField' } = props;
  const [typed, setTyped] = useState<string>();
  const [focused, setFocused] = useState(false);
  const [open, setOpen] = useState(false);
  const [pending, setPending] = useState(false);
  const input = useRef<TextInput>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const newestSearch = useLatest(onSearch);
  const found = useRef('');
  // What else the form loads doesn't concern a field that is filled.
  const busy = props.busy && (open || !value);
  useEffect(() => () => clearTimeout(timer.current), []);

  function search(text: string) {
    found.current = text;
    newestSearch()?.(text);
  }

  function openList() {
    if (!open) onOpen?.();
    setOpen(true);
  }

  function type(text: string) {
    setTyped(text);
    setFocused(true);
    openList();
    clearTimeout(timer.current);
    if (!searchDelay) return onSearch?.(text);
    setPending(true);
    timer.current = setTimeout(() => {
      setPending(false);
      search(text);
    }, searchDelay);
  }

  function close() {
    clearTimeout(timer.current);
    setPending(false);
    setTyped(undefined);
    setOpen(false);
    if (found.current) search('');
  }

  function finish(tell: () => void) {
    close();
    input.current?.blur();
    tell();
  }

  const text = (focused || !value ? typed : undefined) ?? value ?? '';
  const searched = typed?.trim() ?? '';
  const hits = (unfiltered && !retry) || !searched ? entries : findRows(entries, searched, ({ title, description }) => [title, description]);
  // "Nothing found" would invite a second record of what the search is about to find.
  const isSearched = searched && !busy && !pending;
  const nothing = retry ? { text: strings('try_again'), onPress: retry } : { text: noHitsText, onPress: onNoHits && (() => finish(() => onNoHits(searched))) };

  return (
    <View style={style}>
      <View style={styles.row}>
        <AppTextInput
          ref={input}
          value={text}
          onChange={type}
          onFocus={() => {
            setFocused(true);
            openList();
          }}
          onBlur={() => {
            setFocused(false);
            if (!staysOpen) close();
          }}
          placeholder={placeholder}
          editable={!disabled}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="off"
          hideDivider
          style={[styles.part, !disabled && !busy && styles.besideButton]}
          inputStyle={[textKinds.body, textTones.primary, styles.input]}
          testID={testID}
        />
        <View {...keepsFocus} style={styles.row}>
          {busy && <ActivityIndicator color={ApplicationTheme.secondary} aria-label={strings('loading')} />}
          {!disabled && onClear && text !== '' && (
            <IconButton name="close" size={20} label={strings('clear')} onPress={() => finish(onClear)} testID={`${testID}Clear`} />
          )}
          {!disabled && (
            <IconButton
              name={open ? 'expand-less' : 'expand-more'}
              label={strings(open ? 'hide_suggestions' : 'show_suggestions')}
              onPress={() => (open ? close() : openList())}
              style={styles.toggle}
              testID={`${testID}Toggle`}
            />
          )}
        </View>
      </View>
      {!hideDivider && <AppDivider color={focused && !disabled ? ApplicationTheme.secondary : undefined} />}
      {open && !disabled && (
        <SuggestionList
          key={searched}
          entries={hits}
          searched={searched}
          onSelect={(entry) => finish(() => onSelect(entry))}
          noHits={isSearched ? nothing : empty && !searched ? { text: empty } : undefined}
          maxHeight={maxHeight}
          testID={testID}
        />
      )}
      <FieldError error={error} testID={`${testID}Error`} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  part: { flex: 1, minWidth: 0 },
  /** Long values reach into the blank edge of the button behind them. */
  besideButton: { marginRight: -10 },
  input: { minHeight: 48, padding: 0 },
  toggle: { marginRight: -10 },
});
