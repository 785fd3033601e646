/*
 * Lists the contacts with their opening balances and leads to the entry of a new opening invoice
 * or bill. The add button opens a sheet, and the choice made there pushes the matching route. The
 * pushed screen gets the list's `reload`, so that the totals are fetched again once a document is
 * saved. An empty list offers a new contact instead, whose form gets the same `reload`.
 */
import { useState } from 'react';
import { NoDataView } from '@/component/feedback/NoDataView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { RecordList } from '@/component/list/RecordList';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { addButtonIconName } from '@/component/styles/baseStyles';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { mayChange } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { OpeningBalanceContactsPresenter } from './OpeningBalanceContactsPresenter';
import { OpeningBalanceContactsSectionView } from './OpeningBalanceContactsSectionView';

/** What each contact owed, and was owed, when the books began. */
export function OpeningBalanceContactsScreen({ navigation }: ScreenProps<'OBContactsScreen'>) {
  const [offersOptions, offerOptions] = useState(false);
  const list = usePagedList(OpeningBalanceContactsPresenter, {});
  const mayCreate = useRight(() => mayChange('openingBalances'));
  // Adding a document takes both the right to change opening balances and at least one listed
  // contact. Until there is a row, the empty view's own button is the way on.
  const canCreateNew = list.rows.length > 0 && mayCreate;

  // `as const` keeps the route names as literals, which `navigation.push` can check against the
  // known routes. Both names are also keys of `openingDesigns`, where the pushed screen looks up
  // its design.
  const options = [
    { name: strings('purchase_invoice_title'), opens: 'CreateOpeningBillScreen' },
    { name: strings('sales_invoice_title'), opens: 'CreateOpeningInvoiceScreen' },
  ] as const;

  return (
    <ScreenFrame
      title={strings('opening_balance')}
      work={list.work}
      rightButtonIconName={canCreateNew ? addButtonIconName : undefined}
      onRightButtonClick={() => offerOptions(true)}
    >
      <RecordList
        list={list}
        keyOf={({ code }) => code}
        row={(contact) => <OpeningBalanceContactsSectionView contact={contact} />}
        empty={
          <NoDataView
            mainMessage={strings('first Contact')}
            paraMessage={strings('opening_balance_empty_view_subtitle')}
            buttonMessage={strings('createNewContactButton')}
            callbackNoDataAction={() => navigation.push('ContactFormScreen', { onUpdate: list.reload })}
          />
        }
        testID="openingContacts"
      />
      <BottomActionView
        visibility={offersOptions}
        dataSource={options}
        onItemClicked={({ opens }) => {
          // The sheet is closed before the push: this screen stays mounted beneath the new one,
          // and the sheet would otherwise still be open on the way back.
          offerOptions(false);
          navigation.push(opens, { onCreated: list.reload });
        }}
        onPickerClosed={() => offerOptions(false)}
      />
    </ScreenFrame>
  );
}
