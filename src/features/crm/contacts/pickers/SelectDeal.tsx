import { FlatList, StyleSheet } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import type { Deal } from '@/features/crm/data/records';

export function SelectDeal({ route }: ScreenProps<'SelectDeal'>) {
  const { dealList, onItemSelected } = route.params;
  const close = useCloseScreen();
  const pick = (deal: Deal) => {
    onItemSelected(deal);
    close();
  };
  return (
    <ScreenFrame title={strings('select_deal')}>
      {dealList.length ? (
        <FlatList
          data={dealList}
          keyExtractor={({ id }) => String(id)}
          initialNumToRender={20}
          windowSize={7}
          contentContainerStyle={pageColumn}
          renderItem={({ item }) => (
            <ListRow onPress={() => pick(item)} testID={`pick_${item.id}`}>
              <AppText style={styles.name}>{item.name}</AppText>
            </ListRow>
          )}
        />
      ) : (
        <EmptyView icon="briefcase" message={strings('deal_list_is_empty')} />
      )}
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  name: { flex: 1 },
});
