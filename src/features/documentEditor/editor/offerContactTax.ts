import { showAlertDialog, showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { StoredContact } from '@/features/contacts/data/Contact';

/** Where all tax is the contact's, as in Canada, one of which only the name is known would never be charged any. */
export function offerContactTax({ name = '', code }: StoredContact, onContactUpdate: (contact: StoredContact) => void) {
  if (!ownTaxes().ofContact?.always) return;
  const title = strings('contact_without_tax', { contact: name });
  if (!hasPermissionFor(PERMISSIONS_BY_MODULE.CONTACTS.EDIT)) return showSingleActionAlertDialog(title, strings('contact_tax_by_others'), strings('ok'));
  const open = () => openRoute('ContactForm', { contactCode: code, onContactUpdate });
  showAlertDialog(title, strings('contact_tax_question'), strings('yes'), strings('no'), open);
}
