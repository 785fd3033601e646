import { useState } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

export interface SwitchRowProps {
  isSwitched?: boolean;
  onValueChange?(isSwitched: boolean): void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  hideDivider?: boolean;
  testIdPrefix?: string;
}

/** The props of a row's `AppSwitch`. It moves at once and goes back at the next drawing if the row's owner doesn't take the change over. */
export function useSwitchRow(props: SwitchRowProps) {
  const [held, hold] = useState({ props, value: !!props.isSwitched });
  if (held.props !== props) hold({ props, value: !!props.isSwitched });
  const onValueChange = (value: boolean) => {
    hold({ props, value });
    props.onValueChange?.(value);
  };
  return { value: held.value, disabled: props.disabled, onValueChange };
}
