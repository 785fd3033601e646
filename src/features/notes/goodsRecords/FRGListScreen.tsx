/*
 * Lists the goods records of one document, opens one on a press and deletes one after a question.
 * The presenter loads on opening and hands the rows back through `showRecords`, which is the state
 * setter itself. Every way out that this screen offers goes through `presenter.leave`, because
 * only there does the opener learn of a deletion.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { usePresenter } from '@/core/screen/usePresenter';
import { colors } from '@/core/theme/ThemeConstants';
import { type GoodsRecord, goodsSideOf, goodsSides } from '@/features/documents/data/GoodsSide';
import { displayDateOf, getItemCountLabel } from '../data/goodsRecords';
import { rowStyles } from '../rowStyles';
import { FRGListPresenter, type FRGListView } from './FRGListPresenter';

/** The fulfilments, or the goods receipts, of one document. */
export function FRGListScreen({ route: { params }, navigation }: ScreenProps<'FRGListScreen'>) {
  const close = useCloseScreen();
  const [records, showRecords] = useState<GoodsRecord[]>([]);
  // The second argument is the presenter's view: its `showRecords` fills the list and its `close`
  // shuts the screen, which also happens by itself when no records are found.
  const [presenter, work] = usePresenter({ create: (view: FRGListView) => new FRGListPresenter(view, params) }, { showRecords, close }, (opened) =>
    opened.getFRGList(),
  );
  const leave = () => presenter.leave();
  // Going back is held while a request is being sent. Leaving in the middle of a deletion would
  // come before the presenter has noted it, and `onUpdate` would not be called.
  useOwnBack(true, () => !work.sending && leave());

  const { documentType, billTo, shipTo } = params;
  // Supplies the title and the key of the record's code, so the same rows serve fulfilments and
  // receipts.
  const side = goodsSides[goodsSideOf(documentType)];
  // Nothing is sent until the question is answered with yes.
  const askToDelete = (record: GoodsRecord) =>
    askToConfirm({ title: '', message: strings('delete_frg_record_confirmation'), onYes: () => presenter.deleteItem(record) });

  // The delete button stands beside the pressable part of a row, not inside it, so pressing it
  // does not open the details as well. A record without a code is keyed by its place.
  return (
    <ScreenFrame title={strings(side.title)} onBack={leave} work={work}>
      <FlatList
        data={records}
        contentContainerStyle={pageColumn}
        keyExtractor={(record, place) => record[side.codeKey] ?? String(place)}
        renderItem={({ item: record }) => (
          <ListRow testID={`goodsRecord_${record[side.codeKey]}`}>
            <Touchable onPress={() => navigation.navigate('FRGDetailsScreen', { data: record, documentType, billTo, shipTo })} style={styles.opens}>
              <View style={rowStyles.main}>
                <AppText weight="semiBold">{record[side.codeKey]}</AppText>
                <AppText kind="detail" tone="secondary">
                  {displayDateOf(record, side)}
                </AppText>
              </View>
              <AppText kind="detail" tone="secondary">
                {strings('item_count', { count: getItemCountLabel(record, side) })}
              </AppText>
            </Touchable>
            <IconButton name="delete" color={colors.red} label={strings('delete')} onPress={() => askToDelete(record)} />
          </ListRow>
        )}
      />
    </ScreenFrame>
  );
}

/**
 * `flex: 1` gives the pressable part all the width that the delete button leaves.
 */
const styles = StyleSheet.create({
  opens: { flex: 1, flexDirection: 'row', alignItems: 'center' },
});
