/*
 * Lets the user tick entries of the phone's address book and import them into the CRM. The rows
 * and their ticks belong to the presenter, which `usePagedList` connects to the search and the
 * list. A press on a row asks the presenter to flip its tick, the changed rows come back through
 * `list`, and the check button in the header imports what is ticked.
 */
import { StyleSheet, View } from 'react-native';
import { NoDataView } from '@/component/feedback/NoDataView';
import { ChoiceMark } from '@/component/form/ChoiceMark';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { RecordList } from '@/component/list/RecordList';
import { AppText } from '@/component/text/AppText';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { CRMImportContactScreenPresenter, type PhoneContactRow } from './CRMImportContactScreenPresenter';

/** Takes entries of the phone's address book over into the CRM, as persons. */
export function CRMImportContactScreen() {
  const close = useCloseScreen();
  // The search starts empty, and closing the screen is what the presenter's `onImported` stands
  // for.
  const list = usePagedList(CRMImportContactScreenPresenter, { search: '' }, { onImported: close });
  const { presenter } = list;
  // Ticks are the only input here, so a single ticked row is enough to count as unsaved.
  useUnsaved(() => list.rows.some(({ selected }) => selected));
  return (
    <ScreenFrame
      title={strings('contact')}
      work={list.work}
      rightButtonIconName="check"
      onRightButtonClick={() => presenter.importContacts()}
      rightButton2IconName="select-all"
      onRightButton2Click={() => presenter.onSelectAll()}
    >
      <RecordList
        // An address book that can't be read looks empty; the button reads it again.
        list={{ ...list, failed: undefined }}
        keyOf={({ position }) => position}
        row={(row) => <CRMImportContactListItem row={row} onToggle={presenter.onUserListCheck} />}
        searchable={{ placeholder: strings('Search Contacts') }}
        refreshable
        empty={
          <NoDataView
            mainMessage={strings('first Contact')}
            paraMessage={strings('contactParaMessage')}
            buttonMessage={strings('createNewContactButton')}
            callbackNoDataAction={() => presenter.addNewContact()}
          />
        }
      />
    </ScreenFrame>
  );
}

/**
 * The whole row acts as the checkbox. It hands itself to `onToggle`, which finds the held row by
 * `position`; two people with the same name are therefore ticked separately.
 */
function CRMImportContactListItem({ row, onToggle }: { row: PhoneContactRow; onToggle(row: PhoneContactRow): void }) {
  // `selected` is undefined until a row is first ticked, and the default gives `aria-checked` a
  // real boolean. An entry without a name has its number as `name`, which is why the phone line is
  // left out when both are equal: "555 0100" would otherwise stand there twice.
  const { position, name, phone, selected = false, known } = row;
  return (
    <ListRow role="checkbox" aria-checked={selected} onPress={() => onToggle(row)} testID={`phoneContacts_${position}`}>
      <ChoiceMark shape="circle" chosen={selected} />
      <View style={styles.texts}>
        <AppText kind="choice">{name}</AppText>
        {!!phone && phone !== name && (
          <AppText kind="detail" tone="secondary">
            {phone}
          </AppText>
        )}
        {known && (
          <AppText kind="caption" tone="secondary">
            {strings('already_in_crm')}
          </AppText>
        )}
      </View>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1 },
});
