/*
 * Lets the user pick one deal from a store that the calling screen passes in the route's params. A
 * tap gives the deal to the caller's callback and closes the screen; leaving without a tap calls
 * nothing.
 */
import { FlatList, StyleSheet } from 'react-native';
import { Awaited } from '@/component/feedback/Awaited';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useStore } from '@/core/screen/Store';
import type { Deal } from '@/features/crm/data/records';

export function SelectDeal({ route }: ScreenProps<'SelectDeal'>) {
  const { dealList, onItemSelected } = route.params;
  const { rows, retry } = useStore(dealList);
  const close = useCloseScreen();
  // The callback runs before the screen closes, so the caller has the deal by the time it is shown
  // again.
  const pick = (deal: Deal) => {
    onItemSelected(deal);
    close();
  };
  // Exactly one of three views shows: waiting while `rows` is undefined, a message for an empty
  // array, else the list. The double negation matters, because a bare length of 0 would be
  // rendered as text outside a text component, which React Native rejects.
  return (
    <ScreenFrame title={strings('select_deal')}>
      {!rows && <Awaited retry={retry} />}
      {rows?.length === 0 && <EmptyView icon="briefcase" message={strings('deal_list_is_empty')} />}
      {!!rows?.length && (
        <FlatList
          data={rows}
          keyExtractor={({ id }) => String(id)}
          initialNumToRender={20}
          windowSize={7}
          contentContainerStyle={pageColumn}
          renderItem={({ item }) => (
            <ListRow onPress={() => pick(item)} testID={`pick_${item.id}`}>
              <AppText kind="choice" style={styles.name}>
                {item.name}
              </AppText>
            </ListRow>
          )}
        />
      )}
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  name: { flex: 1 },
});
