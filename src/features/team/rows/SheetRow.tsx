/*
 * Shows a value as a tappable row and opens a sheet of options to change it. The chosen value
 * belongs to the caller; the component's own state is just whether the sheet is open.
 */
import { type ComponentProps, useState } from 'react';
import { SelectTextView } from '@/component/form/SelectTextView';
import { BottomActionView } from '@/component/sheet/BottomActionView';

interface SheetRowProps<Option> extends Pick<ComponentProps<typeof SelectTextView>, 'label' | 'value' | 'hideDivider' | 'testIdPrefix'> {
  title: string;
  options: Option[];
  nameOf(option: Option): string;
  isChosen(option: Option): boolean;
  /**
   * `NoInfer` makes `options` and the other callbacks decide the type of `Option`, so a handler
   * that takes something else is an error instead of widening it.
   */
  onChosen(option: NoInfer<Option>): void;
  /** While the options are missing, a tap calls this and opens nothing. */
  reload?(): void;
}

/** A row with the sheet in which its value is chosen. */
export function SheetRow<Option>({ title, options, nameOf, isChosen, onChosen, reload, ...row }: SheetRowProps<Option>) {
  // Picking an option and dismissing the sheet both set this back to false.
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <SelectTextView {...row} iconName="expand-more" onClick={reload ?? (() => setOpen(true))} />
      <BottomActionView
        visibility={isOpen}
        title={title}
        dataSource={options.map((option) => ({ name: nameOf(option), isSelected: isChosen(option), option }))}
        onItemClicked={({ option }) => {
          onChosen(option);
          setOpen(false);
        }}
        onPickerClosed={() => setOpen(false)}
      />
    </>
  );
}
