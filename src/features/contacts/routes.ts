import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import type { AccountSelectionScreenType } from './data/AccountSelectionScreenType';
import type { StoredContact } from './data/Contact';
import type { ExemptionReason } from './data/TaxExemptionReasonAPIClient';

export interface ContactFormParams {
  /** Absent or empty for a new contact. */
  contactCode?: string | null;
  /** The name that a new contact starts with. */
  preFillName?: string;
  /** Told of a save and of a deletion. */
  onUpdate?(): void;
  onContactUpdate?(saved: StoredContact): void;
}

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    ContactsStack: undefined;
    ContactsListScreen: undefined;
    ContactFormScreen: ContactFormParams | undefined;
    ContactForm: ContactFormParams | undefined;
    AccountSelectionScreen: {
      title: string;
      screenType: AccountSelectionScreenType;
      /** The account that holds now. */
      chosenCode?: string | null;
      stateCallback(account: AccountName, screenType: AccountSelectionScreenType): void;
    };
    /** Without a `dataList` it offers the server's reasons for a tax exemption. */
    TaxExemptionSelectionScreen: { title?: string; dataList?: ExemptionReason[]; chosen?: string | null; stateCallback(entry: ExemptionReason): void };
    /** Deductee types can't be changed, so the row of a list that comes as `data` is not read. */
    AddDeducteeTypeScreen: { callback?(): void; data?: object } | undefined;
  }
}

const form = () => import('./contactForm/SaveContactScreen');

/** The form and its pickers belong to the whole signed-in app, so that they can be opened from any stack. */
export const contactScreens = {
  ContactsStack: nestedStack(screens({ ContactsListScreen: () => import('./contactList/ContactsListScreen') }), 'ContactsListScreen'),
  ...screens({
    ContactFormScreen: form,
    ContactForm: form,
    AccountSelectionScreen: () => import('./accountSelection/AccountSelectionScreen'),
    TaxExemptionSelectionScreen: () => import('./taxExemption/TaxExemptionSelectionScreen'),
    AddDeducteeTypeScreen: () => import('./tds/AddDeducteeTypeScreen'),
  }),
};
