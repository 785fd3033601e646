/*
 * Lists the expense categories and leads to the form for a new one. usePagedList works through the
 * presenter and gives back a list, whose work goes to the frame and whose records RecordList
 * draws. The button above them opens CreateCategoryScreen and lends it the list's reload, so that
 * a new category shows up here.
 */
import { StyleSheet, View } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { RecordList } from '@/component/list/RecordList';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { dimension } from '@/core/theme/ThemeConstants';
import { AdminSettingsPresenter } from './AdminSettingsPresenter';

/** The categories under which claims are filed. */
export function AdminSettingsScreen({ navigation }: ScreenProps<'AdminSettingsScreen'>) {
  // The presenter's getPage reads no filter, so the empty object has nothing to carry.
  const list = usePagedList(AdminSettingsPresenter, {});
  // CreateCategoryScreen calls this from its onCreated, just before it closes, so going back
  // without saving causes no reload.
  const create = () => navigation.navigate('CreateCategoryScreen', { callback: list.reload });
  return (
    <ScreenFrame title={strings('admin_settings')} work={list.work}>
      <View style={styles.head}>
        <WideButton outlined icon="add" text={strings('new_category')} onPress={create} testID="new_category" />
        <AppText kind="label" tone="secondary" role="heading">
          {strings('available_categories')}
        </AppText>
      </View>
      <RecordList
        list={list}
        keyOf={({ id }) => id}
        row={({ name }) => (
          <ListRow>
            <AppText kind="record">{name}</AppText>
          </ListRow>
        )}
        empty={<EmptyView icon="tag" message={strings('no_category_found')} />}
        refreshable
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  head: { ...pageColumn, gap: dimension.verticalLarge, padding: dimension.horizontalDefault, paddingBottom: dimension.verticalSmall },
});
