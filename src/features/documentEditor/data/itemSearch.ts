import type { AppModule } from '@/core/constants/AppModules';
import type { RouteParams } from '@/core/navigation/routes';

/** What the item search is opened with. Only `type` is needed; everything is read once. */
export interface SearchItemParams {
  /** The kind of item. */
  type: AppModule;
  /** Gets the record as its source delivered it; the opener names the type that it expects. Without it nothing can be chosen. */
  callback?(item: never): void;
  /** The text that the search starts with. */
  query?: string;
  /** The title of the screen. */
  searchPlaceHolder?: string;
  noDataText?: string;
  disableRefreshControl?: boolean;
  /** Asks the server once, and from then on filters its answer. */
  localFilterOnly?: boolean;

  /** Accounts stand under the names of their groups. */
  useSectionList?: boolean;
  /** Two groups that come first. */
  sortPriority?: string[];
  /** An account that is left out of the groups. */
  filterData?: { code?: string | null } | null;

  /** Offers to create an item while none is found. */
  displayAddOption?: boolean;
  alwaysDisplayAddOption?: boolean;
  addNewBtnText?: string;
  /** What a product starts with that is created from the search; a typed text is its name. */
  newProduct?: Partial<RouteParams<'ProductDetailScreen'>>;
  /** The search stays open after a product was created from it. */
  addProductFromBom?: boolean;
  /** Serial and batch numbers: gets the typed text in place of a form. */
  addTrackingCallback?(text: string): void;

  /** What the product is picked for, which narrows the products. */
  fromDocument?: AppModule;
  /** Which codes are searched: "hsn" or "sac", "tariff" or "service". */
  filterType?: string;
  /** The names of account groups, or the serial and batch numbers to offer. */
  data?: string[];
  url?: string;
}
