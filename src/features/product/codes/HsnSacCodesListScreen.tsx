/*
 * Lists the codes of one kind, searchable and in pages, and answers the tapped one to the opener.
 * Rows with a `tenantId` also get a menu to change or delete them. Adding and editing happen on
 * another screen, which reports a save straight to the list's presenter. The key of a row joins
 * code and `tenantId`, so the same code under two tenants makes two distinct rows.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { RecordList } from '@/component/list/RecordList';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { AppText } from '@/component/text/AppText';
import { BottomListActionType } from '@/core/constants/AppModules';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { dimension } from '@/core/theme/ThemeConstants';
import { getHsnSacListActions } from '../data/productChoices';
import type { HsnSacCode } from '../data/productCodes';
import { HSNSACType } from '../data/productEnums';
import { HsnSacCodesListPresenter } from './HsnSacCodesListPresenter';

/** Chooses one of India's HSN or SAC codes. The organisation's own can be changed and deleted here. */
export function HsnSacCodesListScreen({ route, navigation }: ScreenProps<'HsnSacCodesListScreen'>) {
  // `callback` may be missing; a tap on a code then just closes the screen.
  const { filterType, callback } = route.params;
  const close = useCloseScreen();
  // The kind comes from the route and has no control here, so what the user changes in the
  // question is the search text.
  const list = usePagedList(HsnSacCodesListPresenter, { filterType, search: '' });
  // The row whose menu is open, or undefined while none is. The menu needs no separate flag for
  // being visible.
  const [menuOf, showMenu] = useState<HsnSacCode>();
  const hideMenu = () => showMenu(undefined);

  // The opener gets the whole record, not the code alone, before this screen goes. The single tap
  // guard keeps a quick second tap from answering and closing twice.
  const choose = useSingleTap((code: HsnSacCode) => {
    callback?.(code);
    close();
  });
  // Without a record it opens the form for a new code. That is why the button in the header calls
  // it through `() => edit()`: whatever the button passes along must not be taken for a record.
  const edit = useSingleTap((initialData?: HsnSacCode) => {
    // The menu would otherwise still be open on return from the form.
    hideMenu();
    // `showSaved` runs while this screen lies beneath the form, so the list is already asking for
    // the saved code when the user comes back.
    navigation.push('AddEditHsnSacCodesScreen', { selectedFilterType: filterType, initialData, callbackRefresh: list.presenter.showSaved });
  });
  // The menu stays open behind the question and goes with either answer. The code is taken from
  // the row now, so hiding the menu first doesn't lose it.
  const askToDelete = ({ code }: HsnSacCode) => {
    const remove = () => {
      hideMenu();
      // The kind goes along, because HSN and SAC codes are stored under different paths.
      list.presenter.deleteHsnSacCode(filterType, code);
    };
    askToConfirm({ title: strings('msg_delete_record'), onYes: remove, onNo: hideMenu });
  };

  return (
    <ScreenFrame
      title={strings(filterType === HSNSACType.HSN ? 'select_hsn' : 'select_sac')}
      work={list.work}
      rightButtonIconName={list.waiting === 'first' ? undefined : 'add'}
      onRightButtonClick={() => edit()}
    >
      <RecordList
        list={list}
        keyOf={({ code, tenantId }) => `${code} ${tenantId}`}
        searchable={list.waiting !== 'first' && { placeholder: strings('type_here') }}
        row={(row) => (
          <ListRow style={styles.row}>
            <Touchable onPress={() => choose(row)} style={styles.code} testID={`hsnSacCode_${row.code}`}>
              <AppText kind="record">{row.code}</AppText>
              <AppText kind="detail" tone="secondary">
                {row.description}
              </AppText>
            </Touchable>
            {!!row.tenantId && (
              <View style={styles.menu}>
                <IconButton name="more-vert" label={`${strings('actions')}: ${row.code}`} onPress={() => showMenu(row)} testID={`hsnSacMenu_${row.code}`} />
              </View>
            )}
          </ListRow>
        )}
      />
      {menuOf && (
        <BottomActionView
          visibility
          title={strings('actions')}
          dataSource={getHsnSacListActions()}
          onItemClicked={({ action }) => (action === BottomListActionType.EDIT ? edit(menuOf) : askToDelete(menuOf))}
          onPickerClosed={hideMenu}
        />
      )}
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  // The code and its menu are two buttons, which fill the row between them.
  row: { gap: 0, paddingVertical: 0, paddingHorizontal: 0 },
  code: { flex: 1, gap: 2, paddingVertical: dimension.verticalDefault, paddingHorizontal: dimension.horizontalDefault },
  menu: { marginRight: dimension.horizontalExtraSmall },
});
