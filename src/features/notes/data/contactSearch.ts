import { AppModules } from '@/core/constants/AppModules';
import { TokenManager } from '@/core/session/TokenManager';

/** What "SearchItemScreen" is opened with to pick a contact. Whoever may add one is always offered that. */
export function contactSearch() {
  const mayAdd = TokenManager.shared().checkUserPermission('m_erp_contact');
  return { type: AppModules.Customer, displayAddOption: mayAdd, alwaysDisplayAddOption: mayAdd };
}
