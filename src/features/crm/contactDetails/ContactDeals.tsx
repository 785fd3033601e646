/*
 * Shows the deals of a contact as a paged list, in a section with a button to add one. It keeps no
 * state: rows, waiting and failure arrive with the list, and taps go back to the owner through
 * callbacks. The section answers for the first load and the empty case, the list inside it for the
 * rows and further pages.
 */
import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { RecordList } from '@/component/list/RecordList';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import type { ListOnView } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { Deal } from '../data/records';
import { valueOfDeal } from '../deal/DealHead';
import { AddButton, DetailsSection } from '../details/DetailsSection';

interface ContactDealsProps {
  list: Omit<ListOnView<Deal>, 'ask'>;
  onAdd(): void;
  onOpen(deal: Deal): void;
}

/** No failure brings an alert. A later page that can't be read is asked for again at the next scroll. */
export function ContactDeals({ list, onAdd, onOpen }: ContactDealsProps) {
  const row = (deal: Deal) => (
    <ListRow onPress={() => onOpen(deal)} testID={`deals_${deal.id}`}>
      <View style={styles.texts}>
        <AppText kind="record">{deal.name}</AppText>
        <AppText kind="detail" tone="secondary">
          {deal.stage?.name}
        </AppText>
      </View>
      <AppText kind="label">{valueOfDeal(deal)}</AppText>
      <Icon name="chevron-right" color={colors.grey3} />
    </ListRow>
  );
  // Waiting for a later page doesn't count as loading, so the rows already there stay in view. The
  // empty message needs a load that didn't fail, since a failure says nothing about whether there
  // are deals. The scroll handler exists only after a later page has failed.
  return (
    <DetailsSection
      fills
      action={<AddButton text={strings('add_deal')} onPress={onAdd} />}
      loading={list.waiting === 'first' || list.waiting === 'question'}
      empty={!list.rows.length && !list.failed && { icon: 'monetization-on', text: strings('deal_list_is_empty') }}
    >
      <RecordList
        list={list}
        onScroll={list.failed === 'more' ? list.next : undefined}
        keyOf={({ id }) => id}
        row={row}
        onEndReachedThreshold={0.4}
        testID="contactDeals"
      />
    </DetailsSection>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, paddingVertical: dimension.verticalExtraSmall },
});
