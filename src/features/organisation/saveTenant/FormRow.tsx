import { SelectTextView } from '@/component/form/SelectTextView';

interface FormRowProps {
  label: string;
  value?: string | number | null;
  required?: boolean;
  error?: string;
  disabled?: boolean;
  onPress?(): void;
  testID: string;
}

/** A value of the form that is chosen elsewhere: in a sheet, a picker or on another screen. */
export const FormRow = ({ label, value, required, error, disabled, onPress, testID }: FormRowProps) => (
  <SelectTextView
    label={label}
    value={value}
    required={required && !disabled}
    disabled={disabled}
    disableIcon={disabled || !onPress}
    onClick={onPress}
    error={error}
    testIdPrefix={testID}
  />
);
