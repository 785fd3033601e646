/*
 * Adds a photo to a closed sales order, first with an upload that fails and then with one that
 * works. The failure is set up in the demo's service and its message has to reach the screen.
 */
import { readFileSync } from 'node:fs';
import { expect } from '@playwright/test';
import { AppModules } from '@/core/constants/AppModules';
import { ownerOf } from '../../suite/services/core';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';
import { viewing } from './viewing';

test('a photo becomes an attachment, after an upload that failed has said why', async ({ guide }) => {
  const picture = `data:image/png;base64,${readFileSync('assets/google.png', 'base64')}`;
  const { demo } = await guide.walk(
    viewing(signedIn().device({ picture }), AppModules.SalesOrder, { status: 'CLOSED' })
      .do(async (_, { suite }) => suite.failNext('POST v1/attachment/upload', { status: 400, body: { message: 'The storage is full.' } }))
      .tap('salesOrderViewAttachment', 'Camera')
      .do((page) => expect(page.getByText('The storage is full.')).toBeVisible())
      .tap('OK', 'salesOrderViewAttachment', 'Camera'),
  );
  const { id } = demo.first<{ id: number; documentType: string; status: string }>('documents', { documentType: 'SALES_ORDER', status: 'CLOSED' });
  // The upload may still be running after the last tap, hence the polling. One file also means
  // that the failed attempt has left none.
  await expect.poll(() => demo.suite.files.of(ownerOf('SALES_ORDER', String(id), demo.tenantId))).toHaveLength(1);
});
