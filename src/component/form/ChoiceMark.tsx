import { Icon } from '@/component/picture/Icon';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';

const icons = {
  box: ['check-box', 'check-box-outline-blank'],
  circle: ['check-circle', 'radio-button-unchecked'],
  radio: ['radio-button-checked', 'radio-button-unchecked'],
} as const;

/** Shows whether a row is chosen. The row takes the taps, and tells screen readers. */
export function ChoiceMark({ shape, chosen }: { shape: keyof typeof icons; chosen?: boolean }) {
  return <Icon name={icons[shape][chosen ? 0 : 1]} color={chosen ? ApplicationTheme.secondary : ApplicationTheme.grey} />;
}
