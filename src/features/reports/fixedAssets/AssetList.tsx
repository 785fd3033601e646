/*
 * Draws a searchable list of named records, with a button to add one and a sheet of actions for
 * the row tapped. The caller supplies the rows, the texts beside them, the further actions and the
 * way to open the form. The selected row is the state that ties it together: tapping sets it,
 * which opens the sheet, and choosing an action or closing the sheet clears it. Users who may not
 * change fixed assets get neither button nor sheet; a tap takes them straight to the form.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { RecordList } from '@/component/list/RecordList';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { AppText } from '@/component/text/AppText';
import type { ListOnView } from '@/core/lists/usePagedList';
import { strings, type TextKey } from '@/core/localisation/strings';
import { mayChange } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import type { Work } from '@/core/screen/Presenter';

interface AssetListProps<Row> {
  title: TextKey;
  /**
   * The list is taken without its `ask`, which isn't used here, and with the work that the frame
   * is given.
   */
  list: Omit<ListOnView<Row>, 'ask'> & { work: Work };
  /** Stands below the name. */
  codeOf(row: Row): string | undefined;
  aside(row: Row): ReactNode;
  /** Beside editing. */
  actionsOf(row: Row): { text: TextKey; run(): unknown }[];
  /** Without a row, for a new one. */
  openForm(row?: Row): void;
}

/** The list of the asset groups, and that of the assets. */
export function AssetList<Row extends { id: number; name: string }>({ title, list, codeOf, aside, actionsOf, openForm }: AssetListProps<Row>) {
  // The row whose actions are on offer; undefined means the sheet is closed.
  const [selected, select] = useState<Row>();
  const mayEdit = useRight(() => mayChange('fixedAssets'));
  // Editing comes first, then the caller's actions. With no row selected the list is empty, so
  // actionsOf is not called without a row.
  const actions = selected ? [{ text: 'Edit' as const, run: () => openForm(selected) }, ...actionsOf(selected)] : [];
  return (
    <ScreenFrame title={strings(title)} work={list.work} rightButtonIconName={mayEdit ? 'add' : undefined} onRightButtonClick={() => openForm()}>
      <RecordList
        list={list}
        keyOf={({ id }) => id}
        row={(row) => (
          <ListRow onPress={() => (mayEdit ? select(row) : openForm(row))} testID={`assetRow_${row.name}`}>
            <View style={styles.left}>
              <AppText kind="record" numberOfLines={2}>
                {row.name}
              </AppText>
              <AppText kind="caption" tone="secondary">
                {codeOf(row)}
              </AppText>
            </View>
            <View style={styles.right}>{aside(row)}</View>
          </ListRow>
        )}
        searchable={{ placeholder: strings('search_title') }}
        empty={<EmptyView message={strings('label_no_data_to_show')} />}
        onEndReachedThreshold={0.1}
      />
      <BottomActionView
        visibility={!!selected}
        title={strings('actions')}
        dataSource={actions.map(({ text, run }) => ({ name: strings(text), run }))}
        onItemClicked={({ run }) => {
          // Clearing the selection first closes the sheet before the action navigates or asks a
          // question. The action doesn't lose its row by this, since `run` was made with the row
          // in its closure.
          select(undefined);
          run();
        }}
        onPickerClosed={() => select(undefined)}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  left: { flex: 7, gap: 2 },
  right: { flex: 3, gap: 2, alignItems: 'flex-end' },
});
