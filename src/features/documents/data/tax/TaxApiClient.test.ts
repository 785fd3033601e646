/*
 * Exercises the tax client through the suite, checking both what the calls return and which
 * requests went out. The first test follows one tax from creation through the lookups to its
 * deactivation, so its steps depend on their order. The second makes creation fail before its own
 * request is sent.
 */
import { expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { getTaxRequestData } from '@/features/product/data/productTaxes';
import { TaxApiClient } from './TaxApiClient';

const { suite } = useSuite();
const names = (page: { content: { name: string }[] } | null) => page?.content.map(({ name }) => name);

test('a new tax is booked to the tax account, found by any text, and gone once it is inactive', async () => {
  await signIn(suite, 'india');
  const client = new TaxApiClient();
  const { data: tax } = await client.createTax(getTaxRequestData(true, false, 'Tea & coffee #2', 2.5));
  expect(tax).toMatchObject({ accountCode: '2030', type: 'SALES', percent: 2.5 });
  // Left raw in a query string, the & and # would cut the search text short, so this also checks
  // that they are escaped.
  expect(names((await client.getTaxes('& coffee #', 0)).data)).toEqual(['Tea & coffee #2']);
  expect(names((await client.getTaxesByType('type!SALES')).data)).not.toContain('Tea & coffee #2');
  // The empty and the null code are dropped before sending, as the request body below confirms.
  expect((await client.getTaxByCode([tax?.code, '', null])).data).toHaveLength(1);
  expect(suite.sent('POST v1/taxes/codes')[0]?.body).toEqual({ taxCodeList: [tax?.code] });

  await client.changeStatus(tax?.id ?? 0, 'inactive');
  expect(names((await client.getAllActiveTaxes()).data)).not.toContain('Tea & coffee #2');
});

test('no tax is made, and the caller is told so, without the finance settings', async () => {
  await signIn(suite, 'india');
  const create = () => new TaxApiClient().createTax(getTaxRequestData(true, true, 'Levy', 1));
  suite.failNext('settings?section=FINANCE', { status: 503, body: { message: 'Settings are away.' } });
  expect((await create()).error?.message).toBe('Settings are away.');
  TokenManager.shared().setSelectedTenant(undefined);
  expect((await create()).error?.code).toBe(404);
  // Covers both attempts: neither the failed settings nor the missing tenant let a tax through.
  expect(suite.sent('POST v1/taxes')).toEqual([]);
});
