/*
 * Shows a searchable list read from a store and hands the choice back through callbacks in the
 * route's params, then closes the screen. The search text doubles as a new name: the done button
 * answers with it unless several may be chosen. With `multiSelect`, taps only change the set of
 * ticked ids, and the done button turns that set back into contacts.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Awaited } from '@/component/feedback/Awaited';
import { ChoiceMark } from '@/component/form/ChoiceMark';
import { FieldError } from '@/component/form/FieldError';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { SearchableList } from '@/component/list/SearchableList';
import { AppText } from '@/component/text/AppText';
import { findRows } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useStore } from '@/core/screen/Store';
import { dimension } from '@/core/theme/ThemeConstants';
import type { CrmContact } from '@/features/crm/data/CrmContact';
import { containsNonCharacters } from '@/features/crm/data/common';

/** Tells two of one name apart. */
const whoIs = ({ organization, phone, email }: CrmContact) => [organization?.name, phone || email].filter(Boolean).join(' · ');

/** Picks a person or an organisation, whose name may also be typed, or several persons. */
export function ContactListView({ route }: ScreenProps<'ContactListView'>) {
  const { list, chosen = [], number, isContact, multiSelect, onContactSelected, onMultipleContactsSelected } = route.params;
  // `rows` stays undefined until the store has some, and the list then shows the waiting view with
  // its retry. An empty array counts as loaded.
  const { rows: listed, retry } = useStore(list);
  // The service lists only so many, and who was chosen before may not be among them.
  const rows = listed && [...chosen.filter(({ id }) => !listed.some((row) => row.id === id)), ...listed];
  const close = useCloseScreen();
  const [typed, setTyped] = useState('');
  // The ids chosen before are read only on the first render; later changes to `chosen` don't reset
  // the ticks.
  const [ticked, setTicked] = useState(() => chosen.map(({ id }) => id));
  // Only persons' names are checked, so an organisation may hold digits. The refusal shows an
  // error above the rows and blocks the done button, but a tap on a row doesn't consult it.
  const isRefused = !!isContact && containsNonCharacters(typed);

  const answer = (entry: CrmContact) => {
    onContactSelected?.(number, entry);
    close();
  };
  const isTicked = ({ id }: CrmContact) => ticked.includes(id);
  // Takes the id out if it is there, else appends it: from [1, 2], flipping 1 gives [2], and
  // flipping it again gives [2, 1]. That order doesn't reach the caller, since the answer is
  // filtered from `rows`.
  const flip = ({ id }: CrmContact) => setTicked((all) => (all.includes(id) ? all.filter((other) => other !== id) : [...all, id]));
  const done = () => {
    if (isRefused) return;
    // Blank text is no answer, so the screen stays open. Otherwise the entry holds a name and no
    // id, which tells the caller that it is new.
    if (!multiSelect) return typed.trim() && answer({ name: typed });
    // Filters the full `rows`, not the ones that match the search, so ticked contacts hidden by it
    // still count. With nothing ticked or nothing loaded the screen stays open.
    const entries = rows?.filter(isTicked);
    if (!entries?.length) return;
    onMultipleContactsSelected?.(number, entries);
    close();
  };

  // `extraData` carries the ticks, since `data` alone doesn't change when a row is ticked. A
  // contact without an id is keyed by its place, for instance "at 3".
  return (
    <ScreenFrame title={strings(number === 1 ? 'select_contact' : 'select_organisation')} rightButtonIconName="done" onRightButtonClick={done}>
      <SearchableList
        searchText={typed}
        onSearch={setTyped}
        notFound={multiSelect ? undefined : strings('type_new_name')}
        data={rows && findRows(rows, typed, ({ name }) => [name])}
        awaited={rows ? undefined : <Awaited retry={retry} />}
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
            aria-checked={multiSelect ? isTicked(item) : undefined}
            onPress={() => (multiSelect ? flip(item) : answer(item))}
            testID={`pick_${item.id}`}
          >
            {multiSelect && <ChoiceMark shape="box" chosen={isTicked(item)} />}
            <View style={styles.name}>
              <AppText kind="choice">{item.name}</AppText>
              {!!whoIs(item) && (
                <AppText kind="detail" tone="secondary">
                  {whoIs(item)}
                </AppText>
              )}
            </View>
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
