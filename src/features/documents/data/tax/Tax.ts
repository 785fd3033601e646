import type { BaseException } from '@/core/errors/BaseException';
import type { ZelkTaxCategoryEnum, ZelkTaxTypeEnum } from '@/features/product/data/productEnums';

/** One of the organisation's taxes. */
export interface Tax {
  id: number;
  /** What products and lines name it by. */
  code: string;
  /** The short name that its maker gave it. */
  taxCode?: string | null;
  name: string;
  description?: string | null;
  percent: number;
  type?: ZelkTaxTypeEnum;
  category?: ZelkTaxCategoryEnum;
  /** "active" or "inactive", in either case. */
  status?: string;
  accountCode?: string | null;
  /** YYYY-MM-DD */
  effectiveStartDate?: string | null;
  effectiveEndDate?: string | null;
  /** The taxes of which a group is made. */
  taxGroupDetails?: TaxComponent[] | null;
}

export interface TaxComponent {
  id?: number;
  code?: string;
  name?: string;
  type?: string;
  percentage: number;
  /** "AFTER" charges it on the sub-total and the components before it. Some answers call this `applyTo`. */
  taxApplyTo?: string | null;
  applyTo?: string | null;
}

export interface NewTax {
  name: string;
  description: string;
  taxCode: string;
  percent: number;
  type: ZelkTaxTypeEnum;
  category: ZelkTaxCategoryEnum;
  deleted: boolean;
  status: string;
}

/** A section of the withholding tax of Indonesia or the Philippines. */
export interface WithholdingSection {
  tdsId: number;
  sectionName: string;
  code: string;
}

/** What one tax, or one component of a group, comes to on a line or in a whole document. */
export interface TaxDetail {
  code?: string | null;
  taxSeqCode?: string | null;
  taxCode?: string | null;
  taxName?: string | null;
  taxId?: number | null;
  taxType?: string | null;
  taxApplyTo?: string | null;
  taxRate?: number | null;
  taxableAmount?: number | null;
  taxAmount?: number | null;
}

/** The amounts of one line, or of one unit of a product. */
export interface TaxCalculationResult {
  unitPrice: number;
  totalDiscount: number;
  /** After the discount and before tax. */
  subTotal: number;
  taxAmount: number;
  totalAmount: number;
  otherTaxAmount?: number;
  igstAmount?: number;
  cgstAmount?: number;
  sgstAmount?: number;
  cessAmount?: number;
  taxDetails?: TaxDetail[];
  /** The tax service failed: the amounts are without tax. */
  error?: BaseException;
}
