/*
 * Lists an app's custom fields under tabs for their types, and opens the save screen for a new or
 * an existing one. The paged list supplies the rows; the chosen tab only filters those already
 * loaded, so switching tabs sends no request. When the save screen reports back, its answer
 * decides whether the list has anything to renew.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Segments } from '@/component/button/Segments';
import type { CustomFieldDimension } from '@/component/customFields/data/records';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { RecordList } from '@/component/list/RecordList';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { dimension } from '@/core/theme/ThemeConstants';
import { nameOfCode } from '../data/codeNames';
import { settingsStyles } from '../settingsStyles';
import { CustomFieldDimensionListPresenter } from './CustomFieldDimensionListPresenter';
import { blankField, creatableTypes } from './fieldDraft';

/** The fields that the organisation has defined for one app, by type. */
export function CustomFieldDimensionListScreen({ navigation, route }: ScreenProps<'CustomFieldDimensionListScreen'>) {
  // Opened without an app, the screen shows the fields of "ERP".
  const list = usePagedList(CustomFieldDimensionListPresenter, { appName: route.params?.appName ?? 'ERP' });
  // Taken from the list's question and not from the route, so that a new field gets the same app
  // as the rows shown, the fallback included.
  const { appName } = list.question;
  const [selectedSectionIndex, selectSection] = useState(0);
  // Tab 0 is "All": it looks up place -1, finds undefined, and the filter then lets every row
  // pass. Tab 1 gives the first creatable type, so the tabs must keep the order of that array.
  const type = creatableTypes[selectedSectionIndex - 1];

  // The add button comes through here with a blank field and a row with its own, so both share one
  // guard against repeated taps.
  const navigateToSaveScreen = useSingleTap((customField: CustomFieldDimension) =>
    navigation.push('CustomFieldDimensionSaveScreen', {
      customField,
      appName,
      // Matches the opened field by its id, and matches no row at all if the save screen reports
      // that nothing changed.
      onDataChanged: ({ isDataChanged }) => list.renew(({ id }) => isDataChanged && id === customField.id),
    }),
  );

  return (
    <ScreenFrame
      title={strings('label_title_custom_field_list')}
      rightButtonIconName="add"
      onRightButtonClick={() => navigateToSaveScreen(blankField(appName))}
    >
      <View style={styles.tabs}>
        <Segments labels={[strings('All'), ...creatableTypes.map(nameOfCode)]} selectedIndex={selectedSectionIndex} onSelect={selectSection} />
      </View>
      <RecordList
        list={{ ...list, rows: list.rows.filter(({ fieldType }) => !type || fieldType === type) }}
        keyOf={({ id, code }) => id ?? code}
        row={(field) => <FieldRow field={field} onPress={() => navigateToSaveScreen(field)} />}
        empty={<EmptyView icon="file" message={strings('no_data_found')} />}
        testID="customFields"
      />
    </ScreenFrame>
  );
}

/**
 * Green is for "ACTIVE" alone; any other status gets a red chip. A field without modules leaves
 * the right side empty.
 */
function FieldRow({ field: { label, code, fieldType, status, modules }, onPress }: { field: CustomFieldDimension; onPress(): void }) {
  return (
    <ListRow onPress={onPress} testID={`customField_${code}`}>
      <View style={[settingsStyles.texts, styles.left]}>
        <AppText kind="record">{label}</AppText>
        <AppText kind="caption" tone="secondary">
          {nameOfCode(fieldType)}
        </AppText>
        <Chip text={nameOfCode(status)} colour={status === 'ACTIVE' ? 'green' : 'red'} />
      </View>
      <AppText kind="caption" tone="secondary" style={styles.modules}>
        {modules?.map(nameOfCode).join(', ')}
      </AppText>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  tabs: { ...pageColumn, padding: dimension.verticalDefault },
  left: { alignItems: 'flex-start' },
  modules: { flex: 1, textAlign: 'right' },
});
