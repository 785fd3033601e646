import type { HSNSACType } from './productEnums';

/** An HSN or SAC code of India, or a tariff or service code of Malaysia, which has no rate. */
export interface ProductTaxCode {
  code: string;
  description: string;
}

export interface HsnSacCode extends ProductTaxCode {
  gstRate: number;
  /** Only the organisation's own codes have one. */
  tenantId?: number | null;
}

export interface HsnSacBody {
  filterType: HSNSACType;
  data: Omit<HsnSacCode, 'tenantId'>;
}

/** What India's tax is deducted at source for. */
export interface NatureOfPayment {
  id: number;
  sectionCode: string;
  natureOfPayment: string;
}

export interface NaturesQuestion {
  query?: string;
  page?: number;
  limit?: number;
}
