import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChoiceMark } from '@/component/form/ChoiceMark';
import { FieldError } from '@/component/form/FieldError';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { SearchableList } from '@/component/list/SearchableList';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { dimension } from '@/core/theme/ThemeConstants';
import type { PickedContact } from '@/features/crm/data/CrmContact';
import { containsNonCharacters } from '@/features/crm/data/common';

/** Picks a person or an organisation, whose name may also be typed, or several persons. */
export function ContactListView({ route }: ScreenProps<'ContactListView'>) {
  const { list, number, isContact, multiSelect, onContactSelected, onMultipleContactsSelected } = route.params;
  const close = useCloseScreen();
  const [typed, setTyped] = useState<string>();
  const [ticked, setTicked] = useState(() => list.filter(({ isSelected }) => isSelected));
  const isRefused = !!isContact && containsNonCharacters(typed ?? '');

  const answer = (entry: PickedContact) => {
    onContactSelected?.(number, entry);
    close();
  };
  const flip = (entry: PickedContact) => setTicked((all) => (all.includes(entry) ? all.filter((other) => other !== entry) : [...all, entry]));
  const done = () => {
    if (isRefused) return;
    if (!multiSelect) return typed?.trim() && answer({ name: typed });
    if (!ticked.length) return;
    const entries = list.filter((entry) => ticked.includes(entry)).map((entry) => ({ ...entry, isSelected: true }));
    onMultipleContactsSelected?.(number, entries);
    close();
  };

  return (
    <ScreenFrame title={strings(number === 1 ? 'select_contact' : 'select_organisation')} rightButtonIconName="done" onRightButtonClick={done}>
      <SearchableList
        searchText={typed ?? ''}
        onSearch={setTyped}
        data={typed === undefined ? list : list.filter(({ name }) => !!name && name.includes(typed))}
        extraData={ticked}
        keyExtractor={({ id }, place) => String(id ?? `at ${place}`)}
        initialNumToRender={20}
        windowSize={7}
        ListHeaderComponent={
          <View style={styles.error}>
            <FieldError error={isRefused ? strings('contact_name_numeric_error') : undefined} />
          </View>
        }
        renderItem={({ item }) => (
          <ListRow
            role={multiSelect ? 'checkbox' : 'button'}
            aria-checked={multiSelect ? ticked.includes(item) : undefined}
            onPress={() => (multiSelect ? flip(item) : answer(item))}
            testID={`pick_${item.id}`}
          >
            {multiSelect && <ChoiceMark shape="box" chosen={ticked.includes(item)} />}
            <AppText style={styles.name}>{item.name}</AppText>
          </ListRow>
        )}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  error: { paddingHorizontal: dimension.horizontalDefault },
  name: { flex: 1 },
});
