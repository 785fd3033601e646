import { useState } from 'react';
import type { CustomFieldAttribute } from '@/component/customFields/data/records';
import { SelectTextView } from '@/component/form/SelectTextView';
import { strings } from '@/core/localisation/strings';
import { CustomFieldAttributeComponent } from './CustomFieldAttributeComponent';

interface CustomFieldDropDownProps {
  dropdownItemList?: CustomFieldAttribute[] | null;
  /** The options have been edited and saved. */
  onClosed(list: CustomFieldAttribute[]): void;
}

/** Shows a drop-down's default option, or all of them where none is the default; a tap opens the editor of its options. */
export function CustomFieldDropDownComponent({ dropdownItemList, onClosed }: CustomFieldDropDownProps) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <SelectTextView
        label={strings('drop_down_value')}
        value={dropdownItemList?.find(({ defaultOption }) => defaultOption)?.value ?? dropdownItemList?.map(({ value }) => value).join(', ')}
        placeholder={strings('label_select_an_item')}
        iconName="expand-more"
        onClick={() => setOpen(true)}
        testIdPrefix="fieldOptions"
      />
      <CustomFieldAttributeComponent
        visibility={open}
        documentItemList={dropdownItemList}
        onPickerClosed={() => setOpen(false)}
        onAddClicked={(list) => {
          setOpen(false);
          onClosed(list);
        }}
      />
    </>
  );
}
