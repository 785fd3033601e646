import { Fragment, useState } from 'react';
import { Pager } from '@/component/frame/Pager';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import type { ExpenseClaim, ExpenseClaimAction } from '../data/claims';
import { ApprovalPresenter } from './ApprovalPresenter';
import { SingleExpenseSlideView } from './SingleExpenseSlideView';

/** Hundreds can be pending: only so many pages on either side of the one on view are drawn, and fetch their receipts. */
const pagesAround = 2;

/** The pending claims, a page each. A page leaves with its decision, and the last one closes the screen. */
export function ApprovalListScreen({ route }: ScreenProps<'ApprovalListScreen'>) {
  const { expenseModel, callbackRefresh } = route.params;
  const close = useCloseScreen();
  const [claims, setClaims] = useState(expenseModel);
  const [page, setPage] = useState(0);
  const [presenter, work] = usePresenter(ApprovalPresenter, {
    onDecided(id) {
      const left = claims.filter((claim) => claim.id !== id);
      if (!left.length) return close();
      setClaims(left);
      setPage(Math.min(page, left.length - 1));
    },
    showNewest: (newest) => setClaims(claims.map((claim) => (claim.id === newest.id ? newest : claim))),
  });
  // The second tap of a double one would decide the claim that has just moved under the finger.
  const decide = useSingleTap((claim: ExpenseClaim, action: ExpenseClaimAction) => void presenter.decide(claim, action, callbackRefresh));
  const pages = claims.map((claim, place) => (
    <Fragment key={claim.id}>{Math.abs(place - page) <= pagesAround && <SingleExpenseSlideView expense={claim} decide={decide} />}</Fragment>
  ));

  return (
    <ScreenFrame title={`${strings('Approving')} ${page + 1}/${claims.length}`} work={work}>
      <Pager page={page} onPage={setPage} pages={pages} />
    </ScreenFrame>
  );
}
