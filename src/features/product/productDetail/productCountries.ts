/*
 * Holds the tax rules of each country as data: which cards and codes the form has, its starting
 * values, its extra checks, and the translation between the stored product and the form.
 * `useProductForm` looks up one entry and passes it to whatever builds, checks or saves the form.
 * `fromProduct` and `toProduct` work as a pair, so a field added to one usually needs its
 * counterpart in the other. A member left out means that the country has no such rule.
 */
import type { FormDesign } from '@/component/form/FormModel';
import type { TaxComplianceCode } from '@/core/constants/AppConstants';
import { strings } from '@/core/localisation/strings';
import type { Product, ProductCountryFields } from '../data/Product';
import { named, orZero } from './formValues';
import type { ProductForm } from './ProductForm';

export type Checks = FormDesign<ProductForm, object>['checks'];

/** What the form shows, checks and sends by the tax rules of one country. */
export interface Country {
  /** Goods and services are told apart, and each has codes of this kind. */
  codes?: 'hsnSac' | 'tariffService';
  /** One tax for both sides, in the top section; or one in the sell card and one in the buy card. */
  taxes?: 'shared' | 'perSide';
  /** Whether a product of this form has a type of withholding tax. */
  withholds?(form: ProductForm): boolean;
  /** India's input tax credit and tax deducted at source. */
  itcAndTds?: boolean;
  start?: Partial<ProductForm>;
  checks?: Checks;
  fromProduct?(product: Product): Partial<ProductForm>;
  toProduct?(form: ProductForm): ProductCountryFields;
}

const offeringType = ({ isGoods }: ProductForm) => (isGoods ? 'GOODS' : 'SERVICES');
/**
 * A reason may still be in the form after the product is switched to taxable; it is then sent as
 * null.
 */
const reasonOf = (form: ProductForm) => (form.isTaxable ? null : form.taxExemptionReason);
/**
 * Asks for a reason only while the product is not taxable; a taxable one passes whatever the field
 * holds.
 */
const needsReason = (reason: unknown, { isTaxable }: ProductForm) => !isTaxable && !reason && strings('msg_warn_tax_exemption_reason_missing');

const exciseFrom = (product: Product) => ({
  isExciseProduct: !!product.exciseApplicable,
  exciseTypeSelected: product.exciseType,
  exciseRate: product.exciseRate,
});

/**
 * With the switch on, a rate of '12.5' goes out as typed and an empty one as 0. With it off, the
 * rate goes out as 0 whatever was typed, while the type is sent as the form holds it.
 */
const exciseTo = ({ isExciseProduct, exciseTypeSelected, exciseRate }: ProductForm): ProductCountryFields => ({
  exciseApplicable: isExciseProduct,
  // The card shows the percentage until a type is chosen, and documents charge nothing without one.
  exciseType: isExciseProduct ? (exciseTypeSelected ?? 'PERCENT') : exciseTypeSelected,
  exciseRate: isExciseProduct ? orZero(exciseRate) : 0,
});

/**
 * Gives an object even when the product has no withholding type, so a reader must test
 * `whtTypeDetails.code` and not the object.
 */
const withholdingFrom = ({ whtSectionToWhtRateId: code, whtSectionToWhtRateName: name }: Product) => ({ whtTypeDetails: { code, name } });
/**
 * Both fields come from the one code, so they can't disagree: a code of 7 gives true and 7, a
 * missing one gives false and null.
 */
const withholdingTo = (code?: string | number | null) => ({ whtApplicable: !!code, whtSectionToWhtRateId: code || null });
/**
 * Wider than NONTRACKED: BILL_OF_MATERIALS counts as untracked here too.
 */
const isUntracked = ({ productType }: ProductForm) => productType !== 'TRACKED';

/**
 * One object shared by several countries. A rule for just one of them needs an entry of its own,
 * not a change here.
 */
const noRules: Country = { taxes: 'perSide' };

/**
 * The `Record` type demands an entry for every compliance code, so the lookup needs no fallback,
 * and a newly added code won't compile until it has its rules.
 */
export const countries: Record<TaxComplianceCode | '', Country> = {
  in: {
    codes: 'hsnSac',
    taxes: 'shared',
    itcAndTds: true,
    checks: {
      hsnSACValue: (code) => !code && strings('msg_warn_hsn_sac_missing'),
      UQC: (code) => !code && strings('msg_warn_uqc_missing'),
      taxExemptionReason: needsReason,
    },
    // A product stored without an offering type opens as goods, and one without a tax preference
    // as taxable; a stored false stays non-taxable.
    fromProduct: (product) => ({
      isGoods: (product.offeringType ?? 'GOODS') === 'GOODS',
      hsnSACValue: product.hsnOrSacCode,
      UQC: product.uqcIndia,
      cessRule: product.cessRule,
      cessRuleDescription: product.cessRuleDescription,
      isTaxable: !!(product.taxPreference ?? true),
      taxExemptionReason: product.taxExemptionReason,
      itcAdjustment: product.itcAdjustment,
      itcAdjustmentAccount: named(product.glAccountCode, product.glAccountName),
      isTdsEnabled: !!product.tdsApplicableIndia,
      natureOfIncomePayment: product.tdsNatureOfPaymentIndia ?? '',
    }),
    // 'NONE' is a choice in the form only and is stored as null. The reason is dropped for a
    // taxable product.
    toProduct: (form) => ({
      offeringType: offeringType(form),
      hsnOrSacCode: form.hsnSACValue,
      uqcIndia: form.UQC,
      cessRule: form.cessRule,
      cessRuleDescription: form.cessRuleDescription,
      taxPreference: form.isTaxable,
      taxExemptionReason: reasonOf(form),
      itcAdjustment: form.itcAdjustment === 'NONE' ? null : form.itcAdjustment,
      glAccountCode: form.itcAdjustmentAccount?.code,
      tdsApplicableIndia: form.isTdsEnabled,
      tdsNatureOfPaymentIndia: form.natureOfIncomePayment,
    }),
  },
  my: {
    codes: 'tariffService',
    taxes: 'shared',
    checks: {
      tariffServiceData: (chosen) => !chosen?.code && strings('msg_warn_tariff_service_missing'),
      taxExemptionReason: needsReason,
    },
    // `exemptedMalaysia` is read straight into `isTaxable`, and `toProduct` writes it back in the
    // same sense, so neither direction can be inverted alone. Unlike India's entry, a missing
    // offering type opens as a service here.
    fromProduct: ({ tariffOrServiceCodeMalaysia: code, ...product }) => ({
      isGoods: product.offeringType === 'GOODS',
      tariffServiceData: code ? { code, description: product.serviceDescription } : undefined,
      isTaxable: !!product.exemptedMalaysia,
      taxExemptionReason: product.taxExemptionReasonMalaysia,
    }),
    toProduct: (form) => ({
      offeringType: offeringType(form),
      exemptedMalaysia: form.isTaxable,
      taxExemptionReasonMalaysia: reasonOf(form),
      tariffOrServiceCodeMalaysia: form.tariffServiceData?.code ?? null,
    }),
  },
  us: { fromProduct: ({ taxable }) => ({ isTaxable: !!taxable }), toProduct: ({ isTaxable }) => ({ taxable: isTaxable }) },
  id: {
    taxes: 'perSide',
    withholds: isUntracked,
    start: { isExciseProduct: true, exciseTypeSelected: 'FLAT' },
    fromProduct: (product) => ({ ...exciseFrom(product), ...withholdingFrom(product) }),
    // Withholding follows the same test as `withholds`: for a TRACKED product null is passed on,
    // so a type still held in the form from before is not sent.
    toProduct: (form) => ({ ...exciseTo(form), ...withholdingTo(isUntracked(form) ? form.whtTypeDetails?.code : null) }),
  },
  ph: { withholds: () => true, fromProduct: withholdingFrom, toProduct: (form) => withholdingTo(form.whtTypeDetails?.code) },
  ae: { taxes: 'perSide', fromProduct: exciseFrom, toProduct: exciseTo },
  ca: {},
  sg: noRules,
  au: noRules,
  nz: noRules,
  uk: noRules,
  '': noRules,
};
