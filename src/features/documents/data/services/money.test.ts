/*
 * Runs expenses, deposits and received payments through their repositories and clients against the
 * demo records. Expenses and deposits share one set of tests, since `repository.apiClient.side`
 * names the fields in which they differ.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import type { Page } from '@/core/lists/PagedList';
import { TokenManager } from '@/core/session/TokenManager';
import type { PaymentRecord } from '../PaymentRecord';
import { DepositRepository, ExpenseRepository } from './MoneyRepository';
import { ReceivePaymentApiClient } from './PaymentApiClient';

const { suite } = useSuite();

const sides = [
  { repository: new ExpenseRepository(), kind: 'EXPENSE', advance: 'EXPENSE_PREPAYMENT' },
  { repository: new DepositRepository(), kind: 'DEPOSIT', advance: 'DEPOSIT_ADVPAYMENT' },
];

test.each(sides)('an $kind is created, found, replaced and deleted', async ({ repository, kind, advance }) => {
  await signIn(suite, 'india');
  const { accountKey, linesKey } = repository.apiClient.side;
  const request = { amount: 70, contactCode: 'C', contactName: 'R&D Labs', currency: 'INR', [accountKey]: '1010', [linesKey]: [{ documentType: kind }] };
  const { data: saved } = await repository.create({ request });
  const code = saved?.code ?? '';
  const found = async (search: string, filter: string) => (await repository.getList(10, 0, '', search, filter)).data?.content.map((row) => row.code);
  // The search ignores case and has to survive its `&`. One line of the plain type puts the record
  // under ALL and its own kind, not among the advances.
  expect([await found('r&d', 'ALL'), await found('r&d', kind), await found('r&d', advance)]).toEqual([[code], [code], []]);

  // The saved record has an id, so this `create` replaces it: the search finds one row with the
  // old id. Its line is now an advance, of which the whole 90 is open.
  await repository.create({ request: { ...saved, amount: 90, [linesKey]: [{ documentType: advance }] } });
  expect((await repository.search(code)).data?.content).toMatchObject([{ id: saved?.id, amount: 90 }]);
  expect((await repository.apiClient.getOpenPayments('C', 'INR')).data).toMatchObject([{ code, amountDue: 90 }]);

  expect((await repository.delete(code)).success).toBe(true);
  expect((await repository.getList(1, 0, `code=${code}`, '', '')).data?.content).toEqual([]);
});

test.each(sides)('offline the plain list of $kind is its first page, whatever was searched or filtered since', async ({ repository, advance }) => {
  await signIn(suite, 'india');
  const { data: plain } = await repository.getList(10, 0, '', '', 'ALL');
  const { data: filtered } = await repository.getList(10, 0, '', '', advance);
  // Neither an empty search result nor a second page may take the place of the copies read above,
  // and each of the two filters has a copy of its own.
  await repository.getList(10, 0, '', 'nothing like it', 'ALL');
  await repository.getList(10, 1, '', '', 'ALL');

  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  onTestFinished(() => online.mockRestore());
  const copyOf = (filter: string) => new Promise<Page<PaymentRecord>>((copy) => repository.getList(10, 0, '', '', filter, copy));
  expect([await copyOf('ALL'), await copyOf(advance)]).toEqual([plain, filtered]);
});

test.each([
  ['/in', ''],
  ['/ph', '/ph'],
  ['/id', '/id'],
] as const)('with the prefix %s a received payment goes to "%s"', async (prefix, suffix) => {
  await signIn(suite, 'india');
  // The prefix alone is swapped; the signed-in person stays the one in India. `/in` adds nothing
  // to the path, while the other two are appended.
  const country = vi.spyOn(TokenManager.shared(), 'getPrefixUsingIdToken').mockReturnValue(prefix);
  onTestFinished(() => country.mockRestore());
  const client = new ReceivePaymentApiClient();
  const { data } = await client.saveReceivePayment({ amount: 5, accountCodePayTo: '1010', receivePaymentItemDtoList: [{ documentType: 'DEPOSIT' }] });
  // `data` brings the id from the first answer, which turns this save into a PUT to that id.
  await client.saveReceivePayment({ ...data, amount: 6 });
  expect((await client.getPaymentInfo(data?.code ?? '')).data).toMatchObject([{ amount: 6 }]);
  const path = `v1/payments/receive${suffix}`;
  expect(suite.seen.map((sent) => `${sent.method} ${sent.path}`)).toEqual([`POST ${path}`, `PUT ${path}/${data?.id}`, `GET ${path}/?query=code=${data?.code}`]);
});
