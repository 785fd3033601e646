import { useNavigation } from '@react-navigation/native';
import { PickerRow } from '@/component/form/PickerRow';
import { showApiError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { Store } from '@/core/screen/Store';
import type { CrmContact, CrmContactType } from '../data/CrmContact';
import type { Offered } from './useOffered';

interface ContactPickerRowProps {
  label: string;
  kind: CrmContactType;
  list: Store<Offered<CrmContact>>;
  chosen?: CrmContact | CrmContact[] | null;
  placeholder?: string;
  several?: boolean;
  /** A typed name must be one that a person can have. */
  isContact?: boolean;
  /** Said in place of opening the picker when there is nothing to pick. */
  emptyMessage?: string;
  error?: string;
  /** One entry at least. One whose name was typed has no id. */
  onChoose(entries: CrmContact[]): void;
  testID: string;
}

/** A row that opens the picker of persons or organisations. */
export function ContactPickerRow({ kind, list, chosen, placeholder, several, isContact, emptyMessage, onChoose, ...row }: ContactPickerRowProps) {
  const navigation = useNavigation();
  const held = Array.isArray(chosen) ? chosen : chosen ? [chosen] : [];
  const open = () => {
    if (emptyMessage && list.get().rows?.length === 0) return showApiError('', emptyMessage);
    navigation.navigate('ContactListView', {
      number: kind === 'person' ? 1 : 2,
      list,
      chosen: several ? held : undefined,
      isContact: !!isContact,
      multiSelect: several,
      onContactSelected: (_, entry) => onChoose([entry]),
      onMultipleContactsSelected: (_, entries) => onChoose(entries),
    });
  };
  return <PickerRow {...row} value={held.map(({ name }) => name).join(', ')} placeholder={placeholder ?? strings('select')} lines={2} onPress={open} />;
}
