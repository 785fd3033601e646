import { BaseApiClient } from '@/core/network/BaseApiClient';
import { queryOf } from '@/core/network/requests';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';

/** Sets an invoice off against the same contact's bills, or a bill against invoices. */
export class OffsetApiClient extends BaseApiClient {
  constructor(private readonly paths: { list: string; save: string }) {
    super();
  }

  /** The contact's open documents of the other side, in the same currency. */
  getOffsetData({ contactCode, currency }: BusinessDocument) {
    const question = queryOf({ limit: 10000, query: `contactCode=${contactCode},dueAmount%3E0,currency=${currency}` });
    return this.get<BusinessDocument[]>(this.paths.list + question, { field: 'content', list: true });
  }

  saveOffsetData(request: object) {
    return this.post<unknown>(this.paths.save, request, { mayBeEmpty: true });
  }
}

export class OffsetWithBillApiClient extends OffsetApiClient {
  constructor() {
    super({ list: '/invoices/purchase', save: 'invoices/sales/contrainvoice' });
  }
}

export class OffsetWithInvoiceApiClient extends OffsetApiClient {
  constructor() {
    super({ list: '/invoices/sales', save: '/invoices/purchase/contrabill' });
  }
}
