/*
 * Knows the texts a printed form can hold and where they first stand. A form stores tokens such as
 * "#Bill To#", and these are turned into values from a document and its organisation only when the
 * page is drawn. Token names are written with "Module" here and renamed for the type of document,
 * so both offering a token and looking it up go through the same renaming. The default labels use
 * the renamed tokens as well and are laid out for a given page width.
 */
import { getCountryInfo } from '@/core/constants/countries';
import { getAddressString, getPreferredAddress } from '@/core/format/address';
import { getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import type { Tenant } from '@/core/session/records';
import type { DocumentDesigner } from './DocumentDesignerUtil';
import { taxNumberOf } from './taxNumber';
import { type Label, plainStyle } from './template';

/**
 * Works for an organisation without any details too: a missing country is looked up as an empty
 * code, and the name stays undefined if nothing is found.
 */
export const getTenantInfo = (organisation: Tenant) => ({
  name: organisation.name,
  taxNumber: taxNumberOf(organisation),
  countryName: getCountryInfo(organisation.country ?? '')?.name,
  countryCode: organisation.country,
  billingAddress: getAddressString(getPreferredAddress(organisation.billingAddresses)),
  shippingAddress: getAddressString(getPreferredAddress(organisation.shippingAddresses)),
});

/** What tokens are looked up in. */
export interface PageData {
  record: DocumentDesigner;
  tenant: ReturnType<typeof getTenantInfo>;
}

/** In the order in which they are offered. */
const tokens: Record<string, (data: PageData) => string | undefined> = {
  '#Contact Code#': ({ record }) => record.contactCode,
  '#Contact Name#': ({ record }) => record.contactName,
  '#Module Date#': ({ record }) => getDisplayDate(record.documentStartDate ?? null),
  '#Due Date#': ({ record }) => getDisplayDate(record.documentEndDate ?? null),
  '#Bill To#': ({ record }) => record.billingAddress,
  '#Ship To#': ({ record }) => record.shippingToAddress,
  '#Module Number#': ({ record }) => record.documentNumber,
  '#Discount#': ({ record }) => record.totalDiscount,
  '#Tax#': ({ record }) => record.totalTax,
  '#Cess#': ({ record }) => record.cessAmount,
  '#gstin#': ({ record, tenant }) => record.gstin ?? tenant.taxNumber,
  '#Cgst#': ({ record }) => record.cgstAmount,
  '#Sgst#': ({ record }) => record.sgstAmount,
  '#Igst#': ({ record }) => record.igstAmount,
  '#Subtotal excl. Tax#': ({ record }) => record.totalAmountExtTax,
  '#Total Amount#': ({ record }) => record.totalAmount,
  '#Tenant Name#': ({ tenant }) => tenant.name,
  '#Country Name#': ({ tenant }) => tenant.countryName,
  '#Country Code#': ({ tenant }) => tenant.countryCode,
  '#Tenant Billing Address#': ({ tenant }) => tenant.billingAddress,
  '#Tenant Shipping Address#': ({ tenant }) => tenant.shippingAddress,
};

/**
 * A type without an entry, such as "SO", gets the general title.
 */
const titles: Record<string, 'orders' | 'invoices' | 'quotations'> = { PO: 'orders', Invoice: 'invoices', Quotation: 'quotations' };

/** How far from the right edge the label of the number starts. */
const numberIndents: Record<string, number> = { PO: 200, Quotation: 242 };

/** The tokens, the title and the first form of one type of document. */
export class DocTemplateManager {
  readonly selectedModule: string;

  constructor(selectedModule: string) {
    this.selectedModule = selectedModule;
  }

  /**
   * Replaces the first match of each spelling. For "Invoice", "#Module Date#" becomes "#Invoice
   * Date#" and "Module No:" becomes "Invoice No:"; a text with neither spelling comes back
   * unchanged. Stored forms hold the renamed tokens, so changing this would leave theirs
   * unrecognised.
   */
  getMappingOfField(text: string) {
    return text.replace('Module', this.selectedModule).replace('module', this.selectedModule.toLowerCase());
  }

  getHeaderTitle() {
    const title = titles[this.selectedModule];
    return title ? strings('document_designer_title', { documents: strings(title) }) : strings('document_designer');
  }

  /**
   * These are the renamed tokens, ready to be stored in a label and later given to
   * `getMappingData`.
   */
  getSystemFields() {
    return Object.keys(tokens).map((token) => this.getMappingOfField(token));
  }

  /** Without a document a token shows itself. */
  getMappingData(token: string, data?: PageData) {
    // Renames each known token and compares, rather than turning the given one back: for "PO",
    // "#PO Number#" matches "#Module Number#".
    const read = Object.entries(tokens).find(([known]) => this.getMappingOfField(known) === token)?.[1];
    // A known token without a value becomes an empty text, so no raw token is printed for it. An
    // unknown one shows itself even with a document.
    return data && read ? (read(data) ?? '') : token;
  }

  getDefaultTemplateFields(width: number): Label[] {
    // On the narrowest phones the captions move towards their values, out of the address's way.
    const captionsEdge = Math.max(width, 360);
    // Positions are cut to whole numbers, as the width of a window may be a fraction: 411.4 - 147
    // gives 264. `style` is spread last so that it wins over the plain style and the size of 12.
    const label = (id: number, given: string, x: number, y: number, style?: Partial<Label>): Label => {
      const text = this.getMappingOfField(given);
      // The leading "#" alone decides whether a label is a system field or a fixed caption.
      const systemField = text.startsWith('#') ? text : undefined;
      return { kind: 'label', id, text, firstText: text, systemField, x: Math.trunc(x), y, ...plainStyle, textFontSize: 12, ...style };
    };
    const bold = { textFontWeight: 'bold' } as const;
    const right = { textAlignment: 'right' } as const;
    const heading = { ...bold, textFontSize: 14 };
    // A purchase order goes to the vendor, and its bill to the organisation.
    const addressed =
      this.selectedModule === 'PO'
        ? [label(1, 'To:', 15, 115, heading), label(2, '#Bill To#', 15, 195), label(3, 'Bill To:', 15, 168, heading)]
        : [label(1, 'Bill To:', 15, 115, heading), label(2, '#Bill To#', 15, 168), label(3, '', 20, 160)];
    // Ids must differ, since the page uses them as keys and to remember heights. Captions 4 to 6
    // share their y with values 7 to 9. At a width of 412 an invoice's number caption starts at
    // 185 and its value at 265; at 320 they start at 133 and 173. The contact's name at 142 fits
    // under the first heading for both kinds of address.
    return [
      ...addressed,
      label(4, 'Module No:', captionsEdge - (numberIndents[this.selectedModule] ?? 227), 120, bold),
      label(5, 'Date:', captionsEdge - 192, 145, bold),
      label(6, 'Due Date:', captionsEdge - 215, 170, bold),
      label(7, '#Module Number#', width - 147, 120, right),
      label(8, '#Module Date#', width - 147, 145, right),
      label(9, '#Due Date#', width - 147, 170, right),
      label(11, '#Contact Name#', 15, 142),
      label(111, '#Tenant Name#', 10, 25, { ...bold, textFontSize: 14, textFontColor: '#000000' }),
      label(112, '#Tenant Billing Address#', 10, 49, { textFontSize: 11 }),
    ];
  }
}
