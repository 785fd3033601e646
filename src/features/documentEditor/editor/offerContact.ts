import { showAlertDialog, showMessage, showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { StoredContact } from '@/features/contacts/data/Contact';

type OnContactUpdate = (contact: StoredContact) => void;

const mayEdit = () => hasPermissionFor(PERMISSIONS_BY_MODULE.CONTACTS.EDIT);
const openForm = (contactCode: string | undefined, onContactUpdate: OnContactUpdate) => openRoute('ContactForm', { contactCode, onContactUpdate });

/** Where all tax is the contact's, as in Canada, one of which only the name is known would never be charged any. */
export function offerContactTax({ name = '', code }: StoredContact, onContactUpdate: OnContactUpdate) {
  if (!ownTaxes().ofContact?.always) return;
  const title = strings('contact_without_tax', { contact: name });
  if (!mayEdit()) return showSingleActionAlertDialog(title, strings('contact_tax_by_others'), strings('ok'));
  showAlertDialog(title, strings('contact_tax_question'), strings('yes'), strings('no'), () => openForm(code, onContactUpdate));
}

/** Tells what only the contact's form can change. */
export function offerContactForm(message: string, code: string | undefined, onContactUpdate: OnContactUpdate) {
  if (!mayEdit()) return showMessage(message);
  showAlertDialog(strings('alert'), message, strings('edit_contact'), strings('ok'), () => openForm(code, onContactUpdate));
}
