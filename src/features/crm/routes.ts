/*
 * Declares which parameters the CRM's screens take, and ties their names to functions that import
 * them on demand. The declaration is merged into the app's own `AppRoutes`, so it serves type
 * checking and leaves nothing at run time. The groups of screens further down are what exists at
 * run time: `crmScreens` spreads them into one nested stack. A new screen therefore needs an entry
 * in `AppRoutes` and one in a group.
 */
import { screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { Store } from '@/core/screen/Store';
import type { CrmContact } from './data/CrmContact';
import type { Activity, Deal, Note } from './data/records';
import type { DealMail, EmailActionType, EmailSetup, EmailType, LoggedMail, ThreadMessage } from './email/data/records';
import type { Offered } from './form/useOffered';

/**
 * Called by the opened screen to tell its opener whether to take notice. The settings screen, for
 * example, passes true on its way back.
 */
type Changed = (changed: boolean) => void;

/** A pipeline or stage as the deal form holds it. */
export interface ChosenEntry {
  id: number;
  title: string;
  isSelected?: boolean;
}

/** The length of an activity; `isSelected` once it has a schedule. */
export interface DurationEntry {
  id?: number;
  /**
   * For a stored activity of 90 minutes this tells of 1 hour, while `length` holds 5400000.
   * Whoever needs the exact end has to prefer `length` where it is set.
   */
  value: string;
  /** Of a stored activity, in milliseconds: `value` has only its whole hours. */
  length?: number;
  isSelected?: boolean;
}

/** Of persons 1, of organisations 2. */
type ContactKind = 1 | 2;

/**
 * The interface merges with the one in the named module, so the path must be that module's own. A
 * route declared in two places must have the same type in both, or the compiler refuses it.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    CrmStack: undefined;
    CRMDashboard: undefined;
    CRMSettingsScreen: { onUpdate: Changed };

    DealStageListScreen: { onDealUpdate: Changed };
    DealListScreen: { deals: Deal[]; stageId?: number; pipelineId: number; onDealUpdate: Changed };
    DealDetailsScreen: { pipeLineDeal: Deal; onDealUpdate: Changed };
    /** `reason` is what was typed before, when the server had refused. */
    DealLostReasonScreen: { reason?: string; onDealLost(reason?: string): void };
    CreateNewDeal: {
      onDealUpdate: Changed;
      dealIdToConsider?: number;
      pipelineToConsider?: ChosenEntry;
      pipelineStageToConsider?: ChosenEntry;
      isTypeOrganizationToConsider?: boolean;
      organizationToConsider?: CrmContact | null;
      contactToConsider?: CrmContact | null;
    };
    SelectDeal: { dealList: Store<Offered<Deal>>; onItemSelected(deal: Deal): void };
    AddEditNoteScreen: {
      edit: boolean;
      crmNote?: Partial<Note>;
      component_id?: number;
      /** Not read. */
      dealOwnerId?: number | null;
      isFromContact?: boolean;
      /** The text goes to `onNoteChanged`, and nothing is sent. */
      isWhileCreatingActivity?: boolean;
      /**
       * Gets a flag only, whereas `onNoteChanged` gets the text itself.
       */
      onNoteUpdated?: Changed;
      onNoteChanged?(text: string): void;
    };

    /**
     * With `| undefined` the screen can be opened without parameters, so it has to read them with
     * `?.`. Routes without it, such as `DealListScreen`, can rely on having them.
     */
    DealActivitiesScreen: { updateList?(): void } | undefined;
    SaveDealActivity: {
      isTypeCopy: boolean;
      activity?: Activity;
      isBrandNew?: boolean;
      /** What a new activity is about: a deal with `isFromActivity`, else a contact. */
      contact?: Deal | CrmContact;
      isFromActivity?: boolean;
      updateList?(): void;
    };
    SelectDateTime: { date: Date; duration: DurationEntry; isEdit: boolean; onDateTimeSet(date: Date, duration: DurationEntry): void };

    ContactListScreen: { onDealUpdate?: Changed } | undefined;
    ContactDetailsScreen: { contactDetails: CrmContact; refreshContacts?: Changed; refreshContactList?(): void };
    CreateContactScreen: { contactDetails?: CrmContact; isTypeCopy?: boolean; refreshContacts?: Changed; onDealUpdate?: Changed } | undefined;
    ContactListView: {
      list: Store<Offered<CrmContact>>;
      /**
       * The kind of contact that is picked, 1 or 2. Both callbacks have it as their first
       * argument, so one handler can serve persons and organisations alike.
       */
      number: ContactKind;
      /** A typed name must be one that a person can have. */
      isContact?: boolean;
      multiSelect?: boolean;
      /** Of several, those that are ticked at first. */
      chosen?: CrmContact[];
      /**
       * The types tie neither callback to `multiSelect`, so the opener has to pass the one that
       * fits: this one takes a single entry, the next an array.
       */
      onContactSelected?(number: ContactKind, entry: CrmContact): void;
      onMultipleContactsSelected?(number: ContactKind, entries: CrmContact[]): void;
    };
    CRMImportContactScreen: undefined;
    BusinessCardScreen: { contactCallback?(): void } | undefined;
    AddContactScreen: { data: Partial<Record<'name' | 'address' | 'phone' | 'email' | 'id', string>>; contactCallback?(): void };

    CampaignListScreen: undefined;
    ViewCampaignListScreen: { campaignId: number };

    SetupEmailComponent: { onRefresh?(): void } | undefined;
    /**
     * Neither `type` nor `actionType` settles the case alone. A mail to log needs its deal but may
     * lack a setup; a mail to compose needs both. A comment is of type LOG too, yet brings only
     * the logged mail and no deal. The fields typed `undefined` are there so that `actionType` and
     * `message` can be read before the case is known, which `deal` and `emailSetup` cannot.
     */
    NewEmailComponent: { onRefresh?(): void } & (
      | { type: EmailType.LOG; actionType?: undefined; deal: Deal; emailSetup?: EmailSetup; message?: undefined }
      | { type: EmailType.COMPOSE; actionType?: undefined; deal: Deal; emailSetup: EmailSetup; message?: undefined }
      | {
          type: EmailType.COMPOSE;
          /**
           * Comment is left out here because it belongs to the LOG case below. So an `actionType`
           * that is set and is not Comment proves that there is a setup and a thread.
           */
          actionType: Exclude<EmailActionType, EmailActionType.Comment>;
          deal: Deal;
          emailSetup: EmailSetup;
          /**
           * An array here, but a single logged mail for a comment: check `actionType` before
           * reading it.
           */
          message: ThreadMessage[];
        }
      | { type: EmailType.LOG; actionType: EmailActionType.Comment; message: LoggedMail }
    );
    EmailDetailsComponent: { deal: Deal; emailSetup?: EmailSetup; message: DealMail; onRefresh?(): void };
  }
}

/**
 * The values are functions, so a screen's module is not loaded with this one but when its function
 * is called.
 */
export const emailScreens = screens({
  SetupEmailComponent: () => import('./email/setup/SetupEmailComponent'),
  // Two screens share the `htmlScreens` module. Each entry picks its own, so that the result holds
  // just the component named by the key. The module is evaluated once, whichever of the two comes
  // first.
  NewEmailComponent: () => import('./email/htmlScreens').then(({ NewEmailComponent }) => ({ NewEmailComponent })),
  EmailDetailsComponent: () => import('./email/htmlScreens').then(({ EmailDetailsComponent }) => ({ EmailDetailsComponent })),
});

/**
 * These modules are handed on whole. The one for the settings exports its component under the same
 * name as its key here, so rename both together.
 */
export const dealScreens = screens({
  CRMDashboard: () => import('./dashboard/CRMDashboard'),
  CRMSettingsScreen: () => import('./settings/CRMSettingsScreen'),
  DealStageListScreen: () => import('./pipeline/DealStageListScreen'),
  DealListScreen: () => import('./pipeline/DealListScreen'),
  DealDetailsScreen: () => import('./deal/DealDetailsScreen'),
  DealLostReasonScreen: () => import('./deal/DealLostReasonScreen'),
  AddEditNoteScreen: () => import('./notes/AddEditNoteScreen'),
});

export const crmContactScreens = screens({
  ContactListScreen: () => import('./contactList/ContactListScreen'),
  ContactDetailsScreen: () => import('./contactDetails/ContactDetailsScreen'),
  CreateContactScreen: () => import('./contactForm/CreateContactScreen'),
  CRMImportContactScreen: () => import('./phoneImport/CRMImportContactScreen'),
});

/**
 * Forms and pickers. Several hand their result back through a callback in their parameters, as
 * `SelectDateTime` does with `onDateTimeSet`, and not through a store of their own.
 */
export const formScreens = screens({
  CreateNewDeal: () => import('./dealForm/CreateNewDeal'),
  SaveDealActivity: () => import('./activityForm/SaveDealActivity'),
  DealActivitiesScreen: () => import('./activities/DealActivitiesScreen'),
  SelectDateTime: () => import('./activities/SelectDateTime'),
  ContactListView: () => import('./contacts/pickers/ContactListView'),
  SelectDeal: () => import('./contacts/pickers/SelectDeal'),
});

/**
 * Both screens come from one module and are picked by name, as with the mail screens that share
 * one.
 */
export const campaignScreens = screens({
  CampaignListScreen: () => import('./campaigns/campaignScreens').then(({ CampaignListScreen }) => ({ CampaignListScreen })),
  ViewCampaignListScreen: () => import('./campaigns/campaignScreens').then(({ ViewCampaignListScreen }) => ({ ViewCampaignListScreen })),
});

/** Both in the CRM's stack and beside it: a scan ends where it began, on the dashboard or on a tablet's web page. */
export const cardScreens = screens({
  BusinessCardScreen: () => import('./businessCard/BusinessCardScreen'),
  AddContactScreen: () => import('./businessCard/AddContactScreen'),
});

/**
 * In a spread the later entry wins, so a name used in two groups would silently replace the
 * earlier screen. `cardScreens` is spread twice, inside the stack and beside it, so a screen added
 * to that group appears in both places. The second argument, 'CRMDashboard', has to remain a key
 * of one of the groups.
 */
export const crmScreens = {
  CrmStack: nestedStack({ ...dealScreens, ...emailScreens, ...formScreens, ...crmContactScreens, ...campaignScreens, ...cardScreens }, 'CRMDashboard'),
  ...cardScreens,
};
