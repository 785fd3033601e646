import { StyleSheet } from 'react-native';

const styles = StyleSheet.create({
  field: { paddingRight: 24 },
});

/** Ends the value of a `SelectTextInputView` where those of the picked rows end, before their arrows. */
export const beforeArrows = { inputFieldStyle: styles.field };

/** The same for a value of one line. */
export const typedRow = { isSingleLine: true, ...beforeArrows };
