/*
 * Joins the form's values, the number picker and the presenter into one object for the screen. On
 * opening, the presenter loads what is needed and reports through `view`, which fills the form or
 * the state. A save runs the checks and sections, builds the body with `contactBody` and hands it
 * to the presenter together with the record the form started from. `addressesChanged` is shared by
 * the save, the deletion and the question on leaving, so both actions clear it before they call
 * the presenter.
 */
import { useNavigation } from '@react-navigation/native';
import { section, useForm } from '@/component/form/useForm';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { showAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import type { State } from '@/features/organisation/data/USTaxApiClient';
import { SequenceNumberType } from '@/features/product/data/sequenceFormats';
import { useNumberPicker } from '@/features/product/data/useNumberPicker';
import type { Contact } from '../data/Contact';
import type { ContactFormParams } from '../routes';
import { contactBody, numbering } from './contactBody';
import { type ContactSections, type ContactValues, contactChecks, newContact, storedPhone } from './contactValues';
import { SaveContactPresenter, type SaveContactView } from './SaveContactPresenter';

/** What the contact form holds, and what its buttons do. */
export function useContactForm(params: ContactFormParams) {
  // An empty code counts as none, so `contactCode: ''` also opens a new contact.
  const isNew = !params.contactCode;
  const close = useCloseScreen();
  const navigation = useNavigation();
  const numberPicker = useNumberPicker(SequenceNumberType.CONTACT, { enabled: isNew, silentLoad: true, silentDeletion: true });

  const [state, update] = useScreenState(() => ({
    /** What the form started from; missing until a stored contact has arrived. */
    stored: isNew ? ({} as Contact) : undefined,
    accounts: [] as AccountName[],
    states: [] as State[],
    addressesChanged: false,
  }));

  // A stored contact starts from nothing here and gets its values in `showContact`. Both sections
  // are placed before the address check, so a fault in the tax details is told before missing
  // addresses.
  const form = useForm<ContactValues, ContactSections>({
    start: isNew ? newContact(params.preFillName) : {},
    checks: contactChecks(),
    sections: { tax: section({ before: 'billingAddress' }), tds: section({ before: 'billingAddress' }) },
    faults: 'first',
    // `chosenTerm` belongs to the form alone. It is taken out here and goes into the body as
    // `paymentTermCode`. `presenter` is declared further down, which works because this runs only
    // on a submit.
    send: ({ chosenTerm, ...typed }, { tax, tds }) => {
      const record = { ...typed, contactNumber: storedPhone(typed.contactNumber) };
      update({ addressesChanged: false });
      // The numbering is spread after the record, so a chosen number replaces the record's own,
      // while an empty result leaves it as it was.
      const body = contactBody({ ...record, ...numbering(numberPicker.latest()) }, tax, tds, chosenTerm, record.currencyCode);
      return presenter.saveContact(body, state.stored);
    },
  });

  const view: SaveContactView = {
    showContact(stored) {
      // The record becomes the form's values and also `stored`, which lets the screen draw its
      // fields.
      form.reset(stored);
      update({ stored });
    },
    showDefaultAccounts: form.fill,
    showAccounts: (accounts) => update({ accounts }),
    showPaymentTerm: (chosenTerm) => form.fill({ chosenTerm }),
    showStates: (states) => update({ states }),
    // What is being written can also stand above the form, such as an address.
    giveUp: () => form.isChanged() || !navigation.isFocused() || close(),
    close,
  };
  const [presenter, work] = usePresenter({ create: (own: SaveContactView) => new SaveContactPresenter(own, params) }, view, (opened) => opened.open());

  const { stored, addressesChanged } = state;
  // The address manager looks as if it had saved.
  useUnsaved(
    () => addressesChanged,
    (leave) => showAlertDialog(strings('confirm'), strings('address_change_alert_message'), strings('yes'), strings('no'), form.submit, leave),
  );
  const loading = work.loading || numberPicker.loading;

  return {
    ...state,
    isNew,
    form,
    numberPicker,
    update,
    // Only a missing record takes the form's place; without the rest it can still be filled in.
    work: { ...work, loading, retry: stored ? undefined : work.retry },
    // Waits for the loads, because a stored contact whose term is still on its way would otherwise
    // fail the check for a missing term.
    save() {
      if (stored && !loading) form.submit();
    },
    // A new contact has no id, so nothing happens for it.
    remove() {
      const id = stored?.id;
      if (!id) return;
      // The mark is cleared first; otherwise closing the screen after the deletion would ask about
      // the addresses of a contact that is gone.
      const onYes = () => {
        update({ addressesChanged: false });
        void presenter.deleteContact(id);
      };
      askToConfirm({ title: strings('delete_contact'), onYes });
    },
  };
}
