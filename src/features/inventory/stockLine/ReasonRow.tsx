/*
 * Shows a line's reason and lets another be picked from those that fit the direction, handing back
 * the reason's stored value and not its translated name.
 */
import { SheetRow } from '@/component/form/SheetRow';
import { strings } from '@/core/localisation/strings';
import { type Direction, findReason, reasonsFor } from '../data/stockTypes';

interface ReasonRowProps {
  direction: Direction;
  reason?: string;
  onChosen(reason: string): void;
  disabled?: boolean;
  testIdPrefix: string;
}

/** Offers the reasons of one direction. */
export function ReasonRow({ direction, reason, onChosen, disabled, testIdPrefix }: ReasonRowProps) {
  // Looked up by value alone, without the direction, so the text shown doesn't depend on which
  // options are on offer. Without a match the row has no value.
  const chosen = findReason(reason);
  return (
    <SheetRow
      label={strings('reason')}
      value={chosen && strings(chosen.name)}
      options={reasonsFor(direction)}
      nameOf={({ name }) => strings(name)}
      isChosen={({ value }) => value === reason}
      onChosen={({ value }) => onChosen(value)}
      disabled={disabled}
      disableIcon={disabled}
      testIdPrefix={testIdPrefix}
    />
  );
}
