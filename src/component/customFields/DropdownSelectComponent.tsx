import { BottomActionView } from '@/component/sheet/BottomActionView';

interface DropdownSelectProps<Item extends string> {
  visibility: boolean;
  title: string;
  itemList: readonly Item[];
  selectedItem?: string | null;
  onAddClicked(item: Item): void;
  onCancelClicked(): void;
}

/** A sheet of texts, one of which is picked. Its owner closes it after either answer. */
export function DropdownSelectComponent<Item extends string>({ itemList, selectedItem, onAddClicked, onCancelClicked, ...sheet }: DropdownSelectProps<Item>) {
  return (
    <BottomActionView
      {...sheet}
      dataSource={itemList.map((name) => ({ name, isSelected: name === selectedItem }))}
      onItemClicked={({ name }) => onAddClicked(name)}
      onPickerClosed={onCancelClicked}
    />
  );
}
