import { SelectTextView } from '@/component/form/SelectTextView';
import { beforeArrows } from '@/component/form/typedRow';

interface FormRowProps {
  label: string;
  value?: string | number | null;
  placeholder?: string;
  required?: boolean;
  error?: string;
  disabled?: boolean;
  onPress?(): void;
  testID: string;
}

/** A value of the form that is chosen elsewhere: in a sheet, a picker or on another screen. */
export function FormRow({ testID, onPress, required, disabled, ...row }: FormRowProps) {
  const fixed = disabled || !onPress;
  return (
    <SelectTextView
      {...row}
      required={required && !disabled}
      disabled={disabled}
      disableIcon={fixed}
      rightTextStyle={fixed && beforeArrows.inputFieldStyle}
      onClick={onPress}
      testIdPrefix={testID}
    />
  );
}
