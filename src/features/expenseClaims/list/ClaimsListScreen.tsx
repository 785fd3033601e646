/*
 * Lists expense claims under a status filter and leads on to details, drafts, approval and new
 * claims. The presenter holds the rows and the question of whose claims are shown, while the
 * screen keeps only the chosen status and the role. The visible rows and the approval button are
 * both worked out from the same loaded rows at each render. The presenter answers through the
 * three functions given to usePagedList, one of which sets the role.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Segments } from '@/component/button/Segments';
import { WideButton } from '@/component/button/WideButton';
import { EmptyView } from '@/component/feedback/EmptyView';
import { NoDataView } from '@/component/feedback/NoDataView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { RecordList } from '@/component/list/RecordList';
import { pageColumn } from '@/component/styles/baseStyles';
import { raise } from '@/core/events';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { useReturnToApp } from '@/core/screen/useReturnToApp';
import { dimension } from '@/core/theme/ThemeConstants';
import { ClaimType, type ExpenseClaim, getClaimCurrency } from '../data/claims';
import { type ClaimFilter, ClaimStatus } from '../data/statuses';
import { useNewClaim } from '../useNewClaim';
import { ClaimsListItemView } from './ClaimsListItemView';
import { ClaimsListPresenter } from './ClaimsListPresenter';
import { StatusFilterListView } from './StatusFilterListView';

/**
 * NONE stands for no filter and gives back the very same array. Any other status makes a new array
 * in the old order.
 */
const getDataListByStatus = (claims: ExpenseClaim[], status: ClaimFilter) =>
  status === ClaimStatus.NONE ? claims : claims.filter((claim) => claim.status === status);

/** The user's claims or, for an administrator, everybody's. The status narrows them on the device. */
export function ClaimsListScreen({ navigation, route }: ScreenProps<'ClaimsListScreen'>) {
  const { data, callback } = route.params;
  const close = useCloseScreen();
  // The route's values are only starting points: useState reads them at the first render, so later
  // params change neither the filter nor the role. Without a status the list opens unfiltered.
  const [status, setStatus] = useState<ClaimFilter>(data.status ?? ClaimStatus.NONE);
  // The setter itself is the view's showRole, so the presenter's answer about the role lands here
  // and makes the switch between the two views appear or vanish.
  const [isAdmin, showRole] = useState(data.isAdmin);
  // Both flags are needed to open on everybody's claims. An administrator with
  // areClaimsTobeReviewed false starts on the personal ones.
  const list = usePagedList(
    ClaimsListPresenter,
    { view: data.isAdmin && data.areClaimsTobeReviewed ? ClaimType.ADMIN : ClaimType.PERSONAL },
    {
      openDetails: (item) => navigation.navigate('ClaimDetailScreen', { item, currency: getClaimCurrency() }),
      // A saved draft is announced as an event instead of by a direct reload. useNewClaim listens
      // for RefreshClaims and reloads this list, and other listeners hear it as well.
      openDraft: (draft) => navigation.navigate('ManualEntryScreen', { isAdmin, draft, submitted: () => raise('RefreshClaims') }),
      showRole,
    },
  );
  const newClaim = useNewClaim(isAdmin, list.reload);
  useReturnToApp(list.presenter.confirmRole);

  // The header's back button and useOwnBack share this function, so the opener's callback runs
  // before closing on either way out.
  function leave() {
    callback?.();
    close();
  }
  useOwnBack(true, leave);

  // The view is read from the presenter's question and not from a state of its own, because the
  // presenter changes it by itself when the role is lost. The segments then follow.
  const showsEverybody = list.question.view === ClaimType.ADMIN;
  // Counted over all loaded rows, not over those the filter leaves, so the button tells the same
  // number under either filter that shows it.
  const pending = getDataListByStatus(list.rows, ClaimStatus.PENDING);
  // With 3 pending claims in everybody's view the button appears under NONE and PENDING, but not
  // under another status, where those 3 would be out of sight.
  const canApprove = showsEverybody && pending.length > 0 && (status === ClaimStatus.NONE || status === ClaimStatus.PENDING);
  const noClaims = strings(showsEverybody && !pending.length ? 'no_one_has_submitted_claims_yet' : 'you_have_no_claims_yet_start_claiming_today');

  // The key makes React build the list anew for each status, so it doesn't keep the scroll
  // position of a longer one. The segments count from 0, so the boolean turned into a number
  // selects the right label, and a tapped index turns back into a view the same way.
  return (
    <ScreenFrame title={strings('claims')} onBack={leave} work={list.work} rightButtonIconName="add" onRightButtonClick={newClaim.offer}>
      <View style={styles.choices}>
        {isAdmin && (
          <Segments
            labels={[strings('Personal'), strings('claims_admin')]}
            selectedIndex={Number(showsEverybody)}
            onSelect={(index) => list.presenter.showView(index ? ClaimType.ADMIN : ClaimType.PERSONAL)}
          />
        )}
        <StatusFilterListView selected={status} clickListener={setStatus} />
      </View>
      <RecordList
        key={status}
        list={{ ...list, rows: getDataListByStatus(list.rows, status) }}
        keyOf={({ id }) => id}
        row={(item) => <ClaimsListItemView item={item} clickListener={(claim) => list.presenter.open(claim)} />}
        empty={
          showsEverybody ? (
            <EmptyView icon="inbox" message={noClaims} />
          ) : (
            <NoDataView paraMessage={noClaims} buttonMessage={strings('Create new claim')} callbackNoDataAction={newClaim.offer} />
          )
        }
        initialNumToRender={12}
        refreshable
      />
      {canApprove && (
        <View style={styles.approve}>
          <WideButton
            text={strings('start_approving', { count: pending.length })}
            onPress={() => navigation.navigate('ApprovalListScreen', { expenseModel: pending, callbackRefresh: list.reload })}
            testID="start_approving"
          />
        </View>
      )}
      {newClaim.sheet}
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  choices: { ...pageColumn, gap: dimension.verticalExtraSmall, paddingHorizontal: dimension.horizontalDefault, paddingTop: dimension.verticalDefault },
  approve: { ...pageColumn, padding: dimension.horizontalDefault },
});
