import type { Patch } from '@/component/form/FormModel';
import { displayError } from '@/core/errors/showErrors';
import { getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { toAmount } from '@/core/format/quantity';
import type { Page } from '@/core/lists/PagedList';
import { strings } from '@/core/localisation/strings';
import type { RouteParams } from '@/core/navigation/routes';
import { mapped, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import { type DefaultAccountSettings, getAccountName } from '@/core/session/defaultAccounts';
import type { Tax } from '@/features/documents/data/tax/Tax';
import type { Product } from '../data/Product';
import { type ItcAccount, ProductRepository } from '../data/ProductRepository';
import type { HsnSacCode } from '../data/productCodes';
import type { ZelkProductType } from '../data/productEnums';
import { type CustomTaxRow, getTaxRequestData, prepareTaxList } from '../data/productTaxes';
import type { Warehouse } from '../data/Warehouse';
import { named } from './formValues';
import type { ProductForm } from './ProductForm';
import { defaultAccounts, defaultPurchaseAccount } from './productAccounts';
import { hasStock } from './productChecks';
import type { Country } from './productCountries';

export type TaxSide = 'sales' | 'purchase' | 'both';

export type ProductSheet = 'type' | 'transactionType' | 'warehouse' | 'itc' | 'exciseType' | 'documents' | 'picture' | 'taxes' | 'customTax';

interface Choices {
  /** The one that is open. */
  sheet?: ProductSheet;
  /** The active ones; none before they are loaded. */
  warehouses: Warehouse[];
  taxSide: TaxSide;
  taxList: (Tax | CustomTaxRow)[];
}

type FindCharge = RouteParams<'ProductDetailScreen'>['findCharge'];

interface TaxOfLine {
  taxes: Tax[];
  rate?: number;
  price?: number;
}

interface FormView {
  change(patch: Patch<ProductForm>): void;
  fill(patch: Patch<ProductForm>): void;
  latest(): ProductForm;
}

const today = () => getDateInYYYYMMDDFormat(new Date());
const tellNoTax = () => displayError({ title: strings('Error'), message: strings('msg_no_tax') });
const quietly = (key: string) => ({ key, loader: 'never', onError: 'silent', awaited: true }) as const;

/** Papers print four to eight digits of a code, and the list may have more of them, or fewer. */
function rateOfCode(given: string, codes: HsnSacCode[]) {
  const related = codes.filter(({ code }) => code.startsWith(given) || given.startsWith(code));
  const [rate, ...others] = new Set(related.map(({ gstRate }) => gstRate));
  return related.find(({ code }) => code === given)?.gstRate ?? (others.length ? undefined : rate);
}

/** What the product form starts with and offers, and what follows from a choice. */
export class ProductChoicesPresenter extends Presenter<FormView> {
  readonly state = new Store<Choices>({ sheet: undefined, warehouses: [], taxSide: 'both', taxList: [] });
  private readonly repository = new ProductRepository();
  private defaults?: DefaultAccountSettings;
  private itcAccounts: ItcAccount[] = [];
  /** The adjustment that the user has chosen, until its account is known. */
  private awaitsItcAccount?: ProductForm['itcAdjustment'];
  /** The rate of the chosen HSN or SAC code, until the user picks a tax. */
  private codeRate?: number;
  /** The page of a scanned line tells the tax, which no code changes. */
  private isCharged = false;

  start(product: Product | undefined, country: Country, findCharge: FindCharge) {
    this.setActiveWarehouses();
    if (country.itcAndTds) this.getItcAccounts();
    if (!product) {
      if (country.taxes) this.fillTaxOfLine(country, findCharge);
      return this.getDefaultAccountDetails();
    }
    this.getUOMNameById(product.stockUom);
    if (product.manufacturingCostAccountCode) this.nameAccounts([product.manufacturingCostAccountCode]);
  }

  readonly open = (sheet: ProductSheet) => this.state.set({ sheet });
  readonly close = () => this.state.set({ sheet: undefined });

  chooseType(productType: ZelkProductType) {
    const follows = this.defaults && productType !== 'BILL_OF_MATERIALS' && { purchaseAccount: defaultPurchaseAccount(this.defaults, productType) };
    this.view.change({ productType, ...follows });
  }

  /** Each has codes of its own, and a service has no stock to be delivered from. */
  chooseOffering(isGoods: boolean) {
    this.view.change({ isGoods, hsnSACValue: undefined, tariffServiceData: undefined });
    this.chooseType(isGoods ? 'TRACKED' : 'NONTRACKED');
  }

  chooseItcAdjustment(itcAdjustment: ProductForm['itcAdjustment']) {
    this.awaitsItcAccount = itcAdjustment === 'NONE' ? undefined : itcAdjustment;
    this.view.change({ itcAdjustment, itcAdjustmentAccount: undefined });
    this.fillItcAccount();
  }

  private fillItcAccount() {
    const account = this.itcAccounts.find(({ type }) => type === this.awaitsItcAccount);
    if (!account) return;
    this.awaitsItcAccount = undefined;
    this.view.change(({ itcAdjustmentAccount }) => ({ itcAdjustmentAccount: itcAdjustmentAccount ?? named(account.code, account.name) }));
  }

  /** The accounts that adjustments of the input tax credit are usually booked to. */
  private getItcAccounts() {
    this.load(
      () => this.repository.getDefaultITCAccountDetails(),
      (accounts) => {
        this.itcAccounts = accounts;
        this.fillItcAccount();
      },
      { key: 'itcAccounts', loader: 'never', onError: 'silent', needed: () => !!this.awaitsItcAccount && !this.view.latest().itcAdjustmentAccount },
    );
  }

  /** A scanned line brings the tax that its vendor charges, where the page tells such a one, and else that of its HSN or SAC code. */
  private fillTaxOfLine({ codes, taxes: kind }: Country, findCharge: FindCharge) {
    const code = codes === 'hsnSac' && this.view.latest().hsnSACValue;
    if (!findCharge && !code) return;
    // One that is only for sales can be on no purchase, unless both have the same.
    const offered = (taxes: Tax[], otherSide: Tax['type']) => taxes.filter(({ type }) => kind === 'shared' || type !== otherSide);
    const find = async (): Promise<Result<TaxOfLine>> => {
      const answer = await this.repository.getTaxes(today());
      const taxes = answer.data?.content ?? [];
      const charge = findCharge?.(offered(taxes, 'SALES').map(({ percent }) => percent));
      this.isCharged = !!charge;
      if (!answer.success || charge || !code) return mapped(answer, () => ({ taxes, ...charge }));
      const related = await this.repository.getHSNSacCodes({ query: code.slice(0, 4), limit: 1000 });
      return mapped(related, ({ content }) => ({ taxes, rate: rateOfCode(code, content ?? []) }));
    };
    const lacksTax = () => {
      const { isTaxable, salesTax } = this.view.latest();
      return isTaxable && !salesTax;
    };
    const show = ({ taxes, rate, price }: TaxOfLine) => {
      const [salesTax, purchaseTax] = (['PURCHASE', 'SALES'] as const).map((otherSide) => {
        const tax = offered(taxes, otherSide).find(({ percent }) => percent === rate);
        return named(tax?.code, tax?.name);
      });
      const prices = price && { salesPrice: price, purchasePrice: price };
      if (salesTax || purchaseTax) this.view.fill({ salesTax, purchaseTax, ...prices });
      else if (rate && lacksTax()) this.tellKeptTax(rate);
    };
    this.load(find, show, { key: 'codeTax', loader: 'never', onError: 'silent', ...(code ? { needed: lacksTax } : { awaited: true }) });
  }

  /** Both sides get the first of today's taxes with this rate. */
  mapHsnWithTaxData(rate?: number | null) {
    this.codeRate = rate == null ? undefined : Number(rate);
    if (this.codeRate === undefined || this.isCharged) return;
    this.load<Page<Tax>>(
      (showCached) => this.repository.getTaxes(today(), showCached),
      ({ content }, cached) => {
        const tax = content?.find(({ percent }) => percent === this.codeRate);
        if (tax) this.setTax(tax, 'both');
        else if (!content?.length && !cached) tellNoTax();
        else if (!cached && this.codeRate !== undefined) this.tellKeptTax(this.codeRate);
      },
      { key: 'codeTax', loader: 'never', needed: true },
    );
  }

  /** Without any tax the product would be sold untaxed, so the former one stays until the user has chosen. */
  private tellKeptTax(rate: number) {
    const { salesTax, purchaseTax } = this.view.latest();
    const tax = [...new Set([salesTax?.name, purchaseTax?.name])].filter(Boolean).join(', ');
    displayError({ title: strings('alert'), message: tax ? strings('code_rate_keeps_tax', { rate, tax }) : strings('code_rate_without_tax', { rate }) });
  }

  /** The first answer opens the list; a later one only brings it up to date. */
  showTaxes(taxSide: TaxSide) {
    let opened = false;
    const show = ({ content }: Page<Tax>, cached = false) => {
      if (!content?.length) return cached || tellNoTax();
      this.state.set({ taxList: prepareTaxList(content), ...(!opened && { taxSide, sheet: 'taxes' }) });
      opened = true;
    };
    const otherSide = taxSide === 'sales' ? 'PURCHASE' : 'SALES';
    if (taxSide === 'both') this.load<Page<Tax>>((showCached) => this.repository.getTaxes(today(), showCached), show, { key: 'taxes', loader: 'never' });
    else void this.send(() => this.repository.getTaxesByType(`type!${otherSide},taxEffectiveDate=${today()}`), show);
  }

  readonly chooseTax = (tax: Tax | CustomTaxRow) => {
    this.codeRate = undefined;
    this.setTax(tax, this.state.get().taxSide);
    this.close();
  };

  readonly createTax = ({ name = '', percent }: { name?: string; percent?: string }) => {
    const { taxSide } = this.state.get();
    const tax = getTaxRequestData(taxSide === 'sales', taxSide === 'both', name, toAmount(percent));
    void this.send(() => this.repository.createTax(tax), this.chooseTax, { creates: true });
  };

  private setTax({ code, name }: Tax | CustomTaxRow, side: TaxSide) {
    const tax = named(code, name);
    this.view.change({ ...(side !== 'purchase' && { salesTax: tax }), ...(side !== 'sales' && { purchaseTax: tax }) });
  }

  private setActiveWarehouses() {
    this.load<Page<Warehouse>>(
      () => this.repository.getAllActiveWarehouses(),
      ({ content: warehouses }) => {
        this.state.set({ warehouses });
        this.view.fill(({ warehouseCode }) => ({ warehouseCode: warehouseCode || warehouses.find(({ primary }) => primary)?.code }));
      },
      { ...quietly('warehouses'), needed: () => hasStock(this.view.latest()) && !this.view.latest().warehouseCode },
    );
  }

  /** A unit that is no longer active shows as "UNIT", but stays the product's. */
  private getUOMNameById(stored?: number) {
    this.load(
      () => this.repository.getUOM(),
      (units) => {
        const unit = units.find(({ id }) => id === stored) ?? units.find(({ name }) => name === 'UNIT');
        this.view.fill({ unit: { id: stored ?? unit?.id, name: unit?.name } });
      },
      quietly('units'),
    );
  }

  private getDefaultAccountDetails() {
    this.load(
      () => this.repository.getDefaultAccountsData(),
      (defaults) => {
        this.defaults = defaults;
        this.view.fill(({ productType }) => defaultAccounts(defaults, productType));
        const { manufacturingCost, finishedGoodsInventory } = defaults;
        if (manufacturingCost && finishedGoodsInventory) this.nameAccounts([manufacturingCost, finishedGoodsInventory]);
      },
      { key: 'defaults', loader: 'never', needed: true },
    );
  }

  /** The two accounts of an assembled product. */
  private nameAccounts(codes: string[]) {
    this.load(
      () => this.repository.accountsApiClient.getAccountsDetailsByCodes(codes),
      (accounts) => {
        for (const use of ['manufacturingAccount', 'finishedGoodsAccount'] as const) {
          this.view.fill(({ [use]: held }) => ({ [use]: named(held?.code, getAccountName(accounts, held?.code) || held?.name) }));
        }
      },
      quietly('accounts'),
    );
  }
}
