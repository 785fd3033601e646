/*
 * Shows a card with one text field and two buttons, and reports to its owner what the user
 * decides. The outer component looks after the card, its width and its closing, and passes the
 * rest to Prompt. Sheet mounts Prompt only while the popup is visible, so the text, the refusal
 * and the state of the eye begin anew with each showing. The positive button and, in a field of
 * one line, the keyboard's done key both go through submit, which decides whether the text is
 * handed out.
 */
import { useState } from 'react';
import { type KeyboardTypeOptions, StyleSheet, useWindowDimensions, View } from 'react-native';
import { DialogButton } from '@/component/button/DialogButton';
import { IconButton } from '@/component/button/IconButton';
import { FieldError } from '@/component/form/FieldError';
import { TextInputView } from '@/component/form/TextInputView';
import { useFirstField } from '@/component/form/useFirstField';
import { AppDivider } from '@/component/frame/AppDivider';
import { isEmptyWithTrim } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { Sheet } from './Sheet';

export interface TextInputPopupProps {
  visibility: boolean;
  title: string;
  /** What the field starts with, each time the popup shows. */
  input?: string;
  /**
   * Doubles as the field's label; without it the title takes that part.
   */
  placeholder?: string;
  keyboardType?: KeyboardTypeOptions;
  /**
   * A field with secureTextEntry has one line whatever this says.
   */
  isSingleLine?: boolean;
  /** Hides what is typed, until the eye is tapped. */
  secureTextEntry?: boolean;
  /** While a request runs: the buttons do nothing. */
  clickDisabled?: boolean;
  negativeButtonText?: string;
  positiveButtonText: string;
  /** Shown when the positive button is pressed with nothing but blanks in the field. */
  emptyErrorMessage: string;
  /** Also on a tap beside the card and on the back key. The popup never hides itself: its owner does. */
  onNegativeBtnClicked(): void;
  /** Gets the text as typed, blanks included. */
  onPositiveBtnClicked(text: string): void;
  /**
   * Becomes part of the IDs inside the card: Folder gives textInputErrorViewFolder and
   * FolderpositiveButton.
   */
  testID?: string;
}

/** Asks for one text, in the middle of the screen. */
export function TextInputPopup({ visibility, ...prompt }: TextInputPopupProps) {
  // Follows the window, so the card is measured again when the device turns. A width of 400 gives
  // a card of 340; one of 800 would give 680 and is held at 480.
  const { width } = useWindowDimensions();
  // The tap beside the card and the back key don't pass through the buttons, so a running request
  // has to be checked for here too.
  const close = () => !prompt.clickDisabled && prompt.onNegativeBtnClicked();
  return (
    <Sheet
      visibility={visibility}
      onClose={close}
      place="centre"
      label={prompt.title}
      style={{ width: Math.min(width * 0.85, 480) }}
      testID="textInputPopupView"
    >
      <Prompt {...prompt} />
    </Sheet>
  );
}

function Prompt({
  title,
  input = '',
  placeholder,
  keyboardType,
  isSingleLine,
  secureTextEntry,
  clickDisabled,
  negativeButtonText = strings('cancel'),
  positiveButtonText,
  emptyErrorMessage,
  onNegativeBtnClicked,
  onPositiveBtnClicked,
  testID = '',
}: Omit<TextInputPopupProps, 'visibility'>) {
  // Takes input as the first value only: if the owner changes it while the popup shows, what
  // stands in the field stays.
  const [text, setText] = useState(input);
  // Set by a submit, not by typing. The message needs this and a text that is blank now, so it
  // goes with the first letter typed, and returns without another press if that letter is deleted.
  const [refused, setRefused] = useState(false);
  const [hidden, setHidden] = useState(true);
  const field = useFirstField();
  const blank = isEmptyWithTrim(text);
  // Also decides what Return does: with one line it submits, while a field of several lines gets
  // no submit handler.
  const asksForLine = isSingleLine || secureTextEntry;

  function submit() {
    // The positive button isn't given the disabled state and the done key bypasses the buttons, so
    // this check is what stops both during a request.
    if (clickDisabled) return;
    // Runs on success as well, to clear an earlier refusal. Two blanks set it and end here; '
    // Sales ' resets it and goes out with its blanks.
    setRefused(blank);
    if (!blank) onPositiveBtnClicked(text);
  }

  return (
    <>
      <AppText kind="heading" role="heading" style={styles.title} testID={`textInputPopupView${testID}`}>
        {title}
      </AppText>
      <AppDivider />
      <View style={styles.content}>
        <View style={styles.box}>
          <TextInputView
            {...field}
            value={text}
            onChange={setText}
            label={placeholder ?? title}
            placeholder={placeholder}
            keyboardType={keyboardType}
            isSingleLine={asksForLine}
            secureTextEntry={secureTextEntry && hidden}
            autoCorrect={!secureTextEntry}
            returnKeyType="done"
            onSubmitEditing={asksForLine ? submit : undefined}
            hideDivider
            style={styles.field}
            testID={testID}
          />
          {secureTextEntry && (
            <IconButton
              set="font-awesome-5"
              name={hidden ? 'eye-slash' : 'eye'}
              size={18}
              label={strings(hidden ? 'show_password' : 'hide_password')}
              onPress={() => setHidden(!hidden)}
            />
          )}
        </View>
        <FieldError error={refused && blank ? emptyErrorMessage : undefined} testID={`textInputErrorView${testID}`} />
      </View>
      <AppDivider />
      <View style={styles.buttons}>
        <DialogButton
          text={negativeButtonText}
          quiet
          onPress={onNegativeBtnClicked}
          disabled={clickDisabled}
          style={styles.button}
          testID={`${testID}negativeButton`}
        />
        <DialogButton text={positiveButtonText} onPress={submit} style={styles.button} testID={`${testID}positiveButton`} />
      </View>
    </>
  );
}

/**
 * The field's flex takes the width that the eye leaves, or the whole box when there is no eye.
 */
const styles = StyleSheet.create({
  title: { padding: dimension.horizontalDefault },
  content: { padding: dimension.horizontalDefault },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingLeft: dimension.horizontalDefault,
    borderRadius: dimension.border.normal,
    backgroundColor: colors.background,
  },
  field: { flex: 1, paddingRight: dimension.horizontalSmall },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: dimension.horizontalSmall },
  button: { minWidth: '25%', minHeight: 52 },
});
