import { getCountryData } from '@/core/constants/countries';

/** Stands between the pieces of an info text, a raw address and a raw tax. */
export const pieceSeparator = '^,^';

/** A piece of recognised text with its corners in the picture. */
export class DataBlock {
  constructor(
    public topLeftX = 0,
    public topLeftY = 0,
    public topRightX = 0,
    public topRightY = 0,
    public bottomLeftX = 0,
    public bottomLeftY = 0,
    public bottomRightX = 0,
    public bottomRightY = 0,
    public text = '',
  ) {}
}

/** A label found on the picture, and its value. */
export class MatchKeyValue {
  key = new DataBlock();
  value = new DataBlock();
  keyText = '';
  valueText = '';
  /** The field of the document that the value fills. */
  systemField = '';
}

export class Address {
  address1 = '';
  address2 = '';
  city = '';
  postalCode = '';
  state = '';
  country = '';
}

export class DocumentItemDetail {
  /** What the page's column of quantities says, if it has one. */
  productQuantity?: number;

  constructor(
    public productCode = '',
    public productName = '',
    public productDescription = '',
    public quantity: number | string = 0,
    public unitPrice: number | string = 0,
    public taxAmount: number | string = 0,
    public discountAmount: number | string = 0,
    public amount: number | string = 0,
    /** Whether the organisation has the product. */
    public hasExist = false,
  ) {}
}

const phoneNumber = /^\+*\(?\d{1,3}\)?[-\s./\d]*$/;
const emailAddress = /^\w+(?:[.-]\w+)*@\w+(?:[.-]\w+)*\.\w{2,3}$/;
const webAddress = /(?:https?:\/\/(?:www\.)?|www\.)[a-zA-Z0-9](?:[a-zA-Z0-9-]*[a-zA-Z0-9])?\.\S{2,}/;

const amountFields = ['discount', 'taxAmount', 'taxRate', 'total', 'subtotal', 'tax'] as const;

/** The codes and names of all countries, each name also in upper case. */
const countryWords = () => getCountryData().flatMap(({ code, name }) => [code, name, name.toUpperCase()]);

/** What the phone itself has read on a page. The organisation is the "tenant". */
export class ScanResult {
  tenantName = '';
  tenantEmail = '';
  tenantRawAddress = '';
  tenantPhone = '';
  tenantInfo = '';
  tenantWebSite = '';
  tenantAddress = new Address();

  contactName = '';
  contactCompany = '';
  contactEmail = '';
  contactPhone = '';
  contactRawAddress = '';
  contactInfo = '';
  contactWebSite = '';
  contactAddress = new Address();

  documentDate = '';
  documentNumber = '';
  documentEndDate = '';

  subtotal = '';
  discount = '';
  taxAmount = '';
  taxRate = '';
  total = '';
  /** Rate and amount as they were read. */
  tax = '';

  imageHeight = 0;
  imageWidth = 0;
  screenWidth = 0;
  screenHeight = 0;
  /** Units of the screen for one of the picture. */
  screenWidthRatio = 0;
  screenHeightRatio = 0;
  /** The share of the screen that the picture takes. */
  screenScalingRatio = 0.8;
  screenOffsetWidth = 0;
  screenOffsetHeight = 0;

  lineItem = [new DocumentItemDetail()];
  positionDetail?: MatchKeyValue[] | null;

  /** Splits a party's info text into phone, e-mail, web site and address. */
  processContactInfo(isTenant: boolean) {
    const party = isTenant ? 'tenant' : 'contact';
    const info = this[`${party}Info`];
    if (!info.includes(pieceSeparator)) return;
    const rest: string[] = [];
    for (const piece of info.split(pieceSeparator)) {
      if (phoneNumber.test(piece)) this[`${party}Phone`] = piece;
      else if (emailAddress.test(piece)) this[`${party}Email`] = piece;
      else if (webAddress.test(piece)) this[`${party}WebSite`] = piece;
      else rest.push(piece);
    }
    const first = rest.findIndex((piece) => /\d/.test(piece));
    if (first < 0) return;
    const countries = countryWords();
    const last = rest.findIndex((piece, index) => index > first && countries.some((word) => piece.includes(word)));
    this[`${party}RawAddress`] = rest.slice(first, last < 0 ? undefined : last + 1).join(pieceSeparator);
    this.processRawAddress(isTenant);
  }

  processRawAddress(isTenant: boolean) {
    const party = isTenant ? 'tenant' : 'contact';
    const raw = this[`${party}RawAddress`];
    if (!raw) return;
    const countries = countryWords();
    const address = new Address();
    for (const piece of this.toAddressArray(raw).map((text) => text.trim())) {
      const bare = piece.replace(',', '');
      if (countries.includes(bare.toUpperCase())) address.country = bare;
      else if (/\d{6}/.test(piece)) address.postalCode = bare;
      else address.address1 += ` ${piece}`;
    }
    this[`${party}Address`] = address;
  }

  toAddressArray(text: string) {
    return text.split([pieceSeparator, ','].find((separator) => text.includes(separator)) ?? ' ');
  }

  assignRawTax() {
    if (!this.tax) return;
    for (const piece of this.tax.split(pieceSeparator)) {
      if (piece.includes('%')) this.taxRate = piece.replace('%', '');
      else this.taxAmount = piece;
    }
  }

  /** Cleans the amounts among the found pairs, and takes them over. */
  postProcessingAmountField() {
    for (const pair of this.positionDetail ?? []) {
      const field = amountFields.find((name) => name === pair.systemField);
      if (!field) continue;
      pair.valueText = this.parseAmount(pair.valueText);
      pair.value.text = pair.valueText;
      this[field] = pair.valueText;
    }
  }

  parseAmount(text: string) {
    return text.replace('$', '');
  }

  /** Shrinks the screen's size to the picture's share of it, so it is called once. */
  calculateScreenRatio() {
    const { screenWidth, screenHeight, imageWidth, imageHeight, screenScalingRatio: share } = this;
    if (!screenWidth || !screenHeight || !imageWidth || !imageHeight) return;
    this.screenWidth = screenWidth * share;
    this.screenHeight = screenHeight * share;
    this.screenOffsetWidth = ((screenWidth - this.screenWidth) / 2) * share;
    this.screenOffsetHeight = ((screenHeight - this.screenHeight) / 2) * share;
    this.screenWidthRatio = this.screenWidth / imageWidth;
    this.screenHeightRatio = this.screenHeight / imageHeight;
  }
}
