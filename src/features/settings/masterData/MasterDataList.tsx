/*
 * Draws a whole list screen from one design. The paging hook supplies the rows and a presenter, a
 * tap on a row selects it for the sheet of actions, and the action chosen there opens the form or
 * goes to the presenter. The selected row is the one piece of state this component keeps itself,
 * and the sheet is visible exactly while it is set. A save in the form comes back through the
 * callback in the form's params, which has the presenter renew the list.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { RecordList } from '@/component/list/RecordList';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { AppText } from '@/component/text/AppText';
import { BottomListActionType } from '@/core/constants/AppModules';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { alert } from '@/platform/alert';
import type { BottomListAction } from '../data/listActions';
import { settingsStyles } from '../settingsStyles';
import type { MasterDataDesign, RowContent } from './MasterDataDesign';
import { MasterDataPresenter } from './MasterDataPresenter';

const { EDIT, DELETE, ACTIVATE, DEACTIVATE } = BottomListActionType;

/** A list of master data: searched, paged and added to, with a sheet of actions for each row. */
export function MasterDataList<Row>({ design }: { design: MasterDataDesign<Row> }) {
  const navigation = useNavigation();
  const list = usePagedList({ create: (view: object) => new MasterDataPresenter(view, design) }, { search: '' });
  /** The row whose sheet is open. */
  const [selected, select] = useState<Row>();
  const closeSheet = () => select(undefined);

  // The callback keeps hold of `edited`, so the presenter learns which row was saved. For a new
  // entry it is undefined.
  const openForm = (edited?: Row) =>
    navigation.dispatch(
      StackActions.push(
        design.form.route,
        design.form.params(() => list.presenter.changed(edited), edited),
      ),
    );
  const add = useSingleTap(() => openForm());

  const tap = (row: Row) => {
    // A locked row is never selected, so its sheet stays shut and neither editing nor deletion can
    // be reached.
    const lock = design.lock?.(row);
    if (lock) alert(strings(lock));
    else select(row);
  };

  const act = ({ action }: BottomListAction) => {
    if (!selected) return;
    if (action === DELETE && design.deletion) {
      const remove = () => {
        closeSheet();
        list.presenter.remove(selected);
      };
      // Returning here leaves the sheet open behind the question. "Yes" closes it and deletes;
      // "no" closes it unless the design keeps it.
      return askToConfirm({ title: strings(design.deletion.question), onYes: remove, onNo: design.deletion.keepsSheetOnNo ? undefined : closeSheet });
    }
    // This only asks for a new render: `selected` still holds the row for the two lines below.
    closeSheet();
    if (action === EDIT) openForm(selected);
    // The comparison gives the wanted state: true for ACTIVATE, false for DEACTIVATE.
    if (action === ACTIVATE || action === DEACTIVATE) list.presenter.changeStatus(selected, action === ACTIVATE);
  };

  // Serves both for a list without rows and for a search without matches.
  const nothing = design.isBlankWhenEmpty ? <View /> : undefined;
  return (
    <ScreenFrame title={strings(design.title)} work={list.work} rightButtonIconName="add" onRightButtonClick={add}>
      <RecordList
        list={list}
        keyOf={design.keyOf}
        row={(row) => <MasterDataRow {...design.content(row)} onPress={() => tap(row)} testID={`${design.name}_${design.keyOf(row)}`} />}
        searchable={design.search !== 'none'}
        empty={nothing}
        notFound={nothing}
        testID={design.name}
      />
      <BottomActionView
        visibility={!!selected}
        title={strings('actions')}
        dataSource={selected ? design.actions(selected) : []}
        onItemClicked={act}
        onPickerClosed={closeSheet}
      />
    </ScreenFrame>
  );
}

/**
 * Missing and empty details are dropped. Each remaining text is its own React key, so the details
 * of one row have to differ.
 */
function MasterDataRow({ title, details, aside, ...row }: RowContent & { onPress(): void; testID: string }) {
  return (
    <ListRow {...row}>
      <View style={settingsStyles.texts}>
        <AppText kind="record" numberOfLines={2}>
          {title}
        </AppText>
        {details.filter(Boolean).map((detail) => (
          <AppText key={detail} kind="detail" tone="secondary">
            {detail}
          </AppText>
        ))}
      </View>
      {aside && <View style={settingsStyles.aside}>{aside}</View>}
    </ListRow>
  );
}
