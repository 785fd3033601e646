/*
 * Loads the stored accounts once and draws a row with the current code for each, redrawn as the
 * network clock gives a new time. Scanning and deleting both go through `change`, which stores the
 * new list first and only then shows it. Three states are kept apart: still loading, a list with
 * entries, and an empty list, which either invites the user to scan or opens the scanner straight
 * away. The route's `hasAddButton` decides whether the header button and the swipe to delete are
 * there.
 */
import { useEffect } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { NoDataView } from '@/component/feedback/NoDataView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { SwipeRow } from '@/component/list/SwipeRow';
import { pageColumn } from '@/component/styles/baseStyles';
import { showAlertDialog, showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useScreenState } from '@/core/screen/useScreenState';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { TwoFAUtils } from '../data/TwoFAUtils';
import { AuthenticatorRow } from './AuthenticatorRow';
import { useNetworkClock } from './useNetworkClock';

/** The built-in authenticator: the codes of all accounts that the user has scanned. Before a sign-in it can only be read. */
export function TwoFAScreen({ navigation, route }: ScreenProps<'TwoFAScreen'>) {
  const { hasAddButton } = route.params;
  const time = useNetworkClock();
  // `showEmptyState` is separate from `entries` being empty, so that the invitation does not flash
  // up during loading or just before the scanner opens.
  const [{ loaded, entries, showEmptyState }, update] = useScreenState(() => ({ loaded: false, entries: [] as string[], showEmptyState: false }));

  /** A secret that only looks stored would lock its owner out, so what could not be stored is not shown either. */
  async function change(next: (list: string[]) => string[]) {
    try {
      // `next` is given to the store and not applied to `entries`, so the change is made to the
      // list that the store passes in.
      update({ entries: await TwoFAUtils.changeTwoFAList(next), showEmptyState: true });
    } catch {
      // After a failure the screen goes back to what is really stored, and the user is told.
      update({ entries: (await TwoFAUtils.loadTwoFAList()) ?? [] });
      showSingleActionAlertDialog(strings('two_fa'), strings('two_fa_not_saved'), strings('ok'));
    }
  }

  function scan() {
    // The new account goes to the end. The text is taken as it was read; one that gives no code
    // still gets a row.
    navigation.push('BarcodeScannerScreen', { onBarcodeRead: (text) => change((list) => [...list, text]) });
  }

  function remove(entry: string, close: () => void) {
    showAlertDialog(strings('confirm'), strings('delete_account_alert'), strings('yes'), strings('no'), () => {
      close();
      // Only the first match goes, so a duplicate survives: removing a from a, b, a finds place 0
      // and leaves b, a. A plain comparison of the texts would remove both.
      void change((list) => list.filter((_, place) => place !== list.indexOf(entry)));
    });
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: the list is read once
  useEffect(() => {
    // Declared outside the promise so that the clean-up can reach it. If the page closes before a
    // timer was set, clearing undefined does nothing.
    let timer: ReturnType<typeof setTimeout>;
    void TwoFAUtils.loadTwoFAList().then((list) => {
      // A list of length 0 was stored and then emptied, while a missing list means that none was
      // ever stored. Only the former opens the scanner at once, and only where accounts may be
      // added; a missing list shows the invitation.
      const emptied = list?.length === 0 && hasAddButton;
      update({ loaded: true, entries: list ?? [], showEmptyState: !emptied });
      if (!emptied) return;
      scan();
      // not before the scanner covers it
      timer = setTimeout(() => update({ showEmptyState: true }), 500);
    });
    return () => clearTimeout(timer);
  }, []);

  // Neither the rows nor the invitation are drawn before the time is known, since a row cannot
  // compute its code without it. The rows are keyed by their place because the same text may be
  // stored twice and would give the same key.
  return (
    <ScreenFrame
      title={strings('two_fa')}
      testIdPrefix="twoFAScreen"
      rightButtonIconName={hasAddButton ? 'add' : undefined}
      onRightButtonClick={scan}
      loading={!loaded || time === undefined}
    >
      {time !== undefined && (entries.length > 0 || !showEmptyState) && (
        <FlatList
          testID="twoFAList"
          data={entries}
          extraData={time}
          keyExtractor={(_, place) => String(place)}
          showsVerticalScrollIndicator={false}
          showsHorizontalScrollIndicator={false}
          overScrollMode="never"
          contentContainerStyle={pageColumn}
          renderItem={({ item }) => (
            <SwipeRow enabled={hasAddButton} hidden={(close) => <DeleteButton onPress={() => remove(item, close)} />}>
              <AuthenticatorRow entry={item} time={time} />
            </SwipeRow>
          )}
        />
      )}
      {time !== undefined && entries.length === 0 && showEmptyState && (
        <NoDataView
          mainMessage={strings('first_auth')}
          paraMessage={strings('twoFAParaMessage')}
          buttonMessage={strings('addNewTwoFA')}
          callbackNoDataAction={scan}
          testIdPrefix="twoFAScreenNoData"
        />
      )}
    </ScreenFrame>
  );
}

function DeleteButton({ onPress }: { onPress(): void }) {
  return (
    <View style={styles.uncovered}>
      <IconButton
        testID="deleteButtonAction"
        name="delete"
        label={strings('icon_delete')}
        color={ApplicationTheme.primary}
        onPress={onPress}
        style={styles.delete}
      />
    </View>
  );
}

/**
 * The button is 60 wide at the right edge of an uncovered area of 100, which leaves 40 free beside
 * it.
 */
const styles = StyleSheet.create({
  uncovered: { flex: 1, width: 100, alignItems: 'flex-end' },
  delete: { flex: 1, width: 60, backgroundColor: ApplicationTheme.error },
});
