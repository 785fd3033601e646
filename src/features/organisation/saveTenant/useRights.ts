import { useState } from 'react';
import type { RouteParams } from '@/core/navigation/routes';
import type { SaveTenantPresenter } from './SaveTenantPresenter';

/** What the user may do with the organisation. It stays while the form is open. */
export function useRights({ tenantId, readMode, isOwner }: RouteParams<'SaveTenantScreen'>, presenter: SaveTenantPresenter) {
  const [rights] = useState(() => ({
    allowEdit: !readMode && (!tenantId || presenter.hasUpdateAccess()),
    mayDelete: !!tenantId && (isOwner ?? presenter.hasDeletedAccess().length > 0),
  }));
  return rights;
}
