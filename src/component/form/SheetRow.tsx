import { type ComponentProps, useState } from 'react';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { PickerRow } from './PickerRow';
import { SelectTextView } from './SelectTextView';

interface Options<Option> {
  /** Above the options; the row's label without it. */
  title?: string;
  options: readonly Option[];
  nameOf(option: Option): string;
  /** In a long list of short names: the one that shows at first. */
  opensAt?: NoInfer<Option>;
  /** What the sheet says without options. */
  empty?: string;
  /** The option for which it holds is drawn bold. */
  isChosen?(option: Option): boolean;
  onChosen(option: NoInfer<Option>): void;
}

function useOptionSheet<Option>({ label, title = label, options, opensAt, empty, nameOf, isChosen, onChosen }: Options<Option> & { label: string }) {
  const [isOpen, setOpen] = useState(false);
  const sheet = (
    <BottomActionView
      visibility={isOpen}
      title={title}
      opensAt={opensAt === undefined ? undefined : Math.max(options.indexOf(opensAt), 0)}
      empty={empty}
      dataSource={options.map((option) => ({ name: nameOf(option), isSelected: isChosen?.(option), option }))}
      onItemClicked={({ option }) => {
        setOpen(false);
        onChosen(option);
      }}
      onPickerClosed={() => setOpen(false)}
    />
  );
  return { sheet, open: () => setOpen(true) };
}

interface SheetRowProps<Option> extends Options<Option>, Omit<ComponentProps<typeof SelectTextView>, 'onClick'> {
  /** Told of the tap that opens the sheet. */
  onOpen?(): void;
  /** While the options are missing, a tap calls this and opens nothing. */
  reload?(): void;
}

/** A row with the sheet in which one of a few options is chosen. */
export function SheetRow<Option>({ onOpen, reload, ...props }: SheetRowProps<Option>) {
  const { sheet, open } = useOptionSheet(props);
  const offer = () => {
    onOpen?.();
    open();
  };
  return (
    <>
      <SelectTextView iconName="expand-more" {...props} onClick={reload ?? offer} />
      {sheet}
    </>
  );
}

/** The same for forms whose captions stand above the values. */
export function CaptionedSheetRow<Option>(props: Options<Option> & Omit<ComponentProps<typeof PickerRow>, 'onPress'>) {
  const { sheet, open } = useOptionSheet(props);
  return (
    <>
      <PickerRow icon="expand-more" {...props} onPress={open} />
      {sheet}
    </>
  );
}
