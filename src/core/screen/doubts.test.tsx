/*
 * Tests that screens left behind ask again for their data after a save whose outcome is in doubt,
 * and only then. A list screen and a payment screen read from one stored amount, which changes
 * from 500 to 300 while the payment is open. Each case lets the payment fail in its own way, then
 * goes back and forth, comparing the names asked for and the texts on show.
 */
import { act, screen } from '@testing-library/react';
import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { expect, test } from 'vitest';
import { goOffline, openAmong, tap } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { RecordList } from '@/component/list/RecordList';
import { getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import { ListPresenter } from '@/core/lists/ListPresenter';
import { usePagedList } from '@/core/lists/usePagedList';
import { navigationRef, openRoute } from '@/core/navigation/navigation';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { answered, failed, type Result } from '@/core/network/result';
import { closeAlerts } from '@/platform/alert.web';
import { Presenter } from './Presenter';
import { usePresenter } from './usePresenter';

const { suite } = useSuite();

const stored = { due: '500', fails: false, asked: [] as string[] };

async function ask(name: string): Promise<Result<string>> {
  stored.asked.push(name);
  return stored.fails ? failed(getFallbackErrorMessageByCode(500)) : answered(`${name} ${stored.due}`);
}

class InvoicePresenter extends ListPresenter<string, object, string[], { showTotal(total: string): void; showMemo(memo: string): void }> {
  open() {
    this.load(() => ask('Total'), this.view.showTotal, { catchesUp: true, loader: 'always' });
    // Not asked for at the opening, only when the screen catches up. Until then the memo that was
    // handed over stays on show.
    this.load(() => ask('Memo'), this.view.showMemo, { catchesUp: 'only' });
  }
  async getPage() {
    const page = await ask('Row');
    return page.success ? answered([page.data]) : page;
  }
}

class PaymentPresenter extends Presenter<{ fill(due: string): void }> {
  open() {
    this.load(() => ask('Field'), this.view.fill);
  }
  save() {
    // Goes through the network client and not through `ask`, so it leaves `stored.asked` alone,
    // and each case can set how it fails.
    return this.send(() => new BaseApiClient().post('notes'));
  }
}

/** A list with a total, and above it a form that holds what it was opened with. */
const screens = {
  Invoices() {
    const [total, showTotal] = useState('');
    const [memo, showMemo] = useState('Memo as handed over');
    const list = usePagedList(InvoicePresenter, {}, { showTotal, showMemo });
    useEffect(() => list.presenter.open(), [list.presenter]);
    return (
      <ScreenFrame work={list.work}>
        <Text>{total}</Text>
        <Text>{memo}</Text>
        <RecordList list={list} keyOf={String} row={(row) => <Text>{row}</Text>} />
      </ScreenFrame>
    );
  },
  Payment() {
    const [due, fill] = useState('');
    const [presenter, work] = usePresenter(PaymentPresenter, { fill }, (opened) => opened.open());
    return (
      <ScreenFrame title="Payment" work={work}>
        <Text>{due}</Text>
        <Text onPress={() => presenter.save()}>Pay</Text>
      </ScreenFrame>
    );
  },
};

const before = ['Total 500', 'Memo as handed over', 'Row 500'];
const shown = () => screen.queryAllByText(/^(Total|Memo|Row|Field) /).map(({ textContent }) => textContent);
const openPayment = async () => {
  act(() => openRoute('Payment' as never));
  await screen.findByText('Pay');
};
/** Goes back, and answers what is asked for then. */
const goBack = async () => {
  // Emptied before going back, so that the 'Field' asked for when the payment opened is not
  // counted.
  stored.asked = [];
  await act(async () => navigationRef.goBack());
  return stored.asked;
};

// The flag tells whether something may have changed. `watchForDoubts` rules that out where the
// connection was missing and no change was sent. A 422 still raises a doubt, since 401 is the only
// code it exempts.
test.each([
  ['an answer that is lost', () => suite.failNext('notes', 'none'), true],
  ['a refusal', () => suite.failNext('notes', { status: 422, body: { message: 'Only 300 is due.' } }), true],
  ['a missing connection', goOffline, false],
])('after %s the screens behind show how it stands, once they are in front', async (_, goWrong, isDoubtful) => {
  Object.assign(stored, { due: '500', fails: false });
  await signIn(suite, 'india');
  openAmong(screens, 'Invoices' as never);
  await screen.findByText('Row 500');
  await openPayment();
  Object.assign(stored, { due: '300', asked: [] });
  goWrong();
  await tap('Pay');
  await screen.findByText(isDoubtful ? 'OK' : 'Try Again');
  // The invoices stay mounted behind the payment, so `shown` finds the texts of both, all from
  // before the change to 300.
  expect([stored.asked, shown()]).toEqual([[], [...before, 'Field 500']]);
  act(closeAlerts);

  stored.fails = true;
  // This catch-up fails: the old texts stay, no alert appears, and the doubt stays open, so the
  // next return asks for all three again.
  expect(await goBack()).toEqual(isDoubtful ? ['Total', 'Memo', 'Row'] : []);
  expect([shown(), screen.queryByRole('alertdialog')]).toEqual([before, null]);

  stored.fails = false;
  await openPayment();
  expect(await goBack()).toEqual(isDoubtful ? ['Total', 'Memo', 'Row'] : []);
  expect(shown()).toEqual(isDoubtful ? ['Total 300', 'Memo 300', 'Row 300'] : before);

  await openPayment();
  // The last return brought the answers, so this one has nothing left to catch up with.
  expect(await goBack()).toEqual([]);
});
