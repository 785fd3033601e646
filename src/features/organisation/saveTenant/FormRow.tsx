import { SelectTextView } from '@/component/form/SelectTextView';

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
export const FormRow = ({ testID, onPress, required, disabled, ...row }: FormRowProps) => (
  <SelectTextView {...row} required={required && !disabled} disabled={disabled} disableIcon={disabled || !onPress} onClick={onPress} testIdPrefix={testID} />
);
