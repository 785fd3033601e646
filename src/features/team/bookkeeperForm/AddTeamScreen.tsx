/*
 * Shows the form of a team member in steps: first the person, then the role and client management
 * once the address is good, then the clients served once a role is chosen. useBookKeeperForm
 * supplies the person, the access list and the presenter, while role and manageClient live here as
 * state. The done button runs submitTo, whose checked person goes to saveTeammate together with
 * these two.
 */
import { useState } from 'react';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SheetRow } from '@/component/form/SheetRow';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { nameOfRole } from '@/core/permissions/roles';
import { AddTeamPresenter, type Role } from './AddTeamPresenter';
import { SelectedUserView } from './SelectedUserView';
import { UserView } from './UserView';
import { useBookKeeperForm } from './useBookKeeperForm';

/** A member of a bookkeeping firm's team: the person, the role, and the clients served. */
export function AddTeamScreen({ route: { params } }: ScreenProps<'AddTeamScreen'>) {
  // Undefined until the roles have arrived; as long as it is, the role row gets a reload that asks
  // for them again. An empty list counts as arrived.
  const [roles, showRoles] = useState<Role[]>();
  const { user, presenter, form, isEmailGood, submitTo, frame, userView, accessView } = useBookKeeperForm(
    'TEAM',
    params,
    AddTeamPresenter,
    { showRoles },
    (opened) => opened.getRoleGroups(),
  );
  const storedRole = user?.roleNames?.[0];
  // A stored member's role stands here before the list has loaded, so both names are the stored
  // one. The list's entry is later matched by ownName, as its name may have been altered for
  // display.
  const [role, setRole] = useState<Role | undefined>(storedRole ? { name: storedRole, ownName: storedRole } : undefined);
  const [manageClient, setManageClient] = useState(!!user?.manageClient);

  // These two live outside the person's form, so they are reported separately.
  useEdited({ role, manageClient });

  // Called by saveTeammate after the address test. The undefined it returns without a role ends
  // the save there, and the alert says why.
  const requireRole = () => {
    if (!role) showSingleActionAlertDialog(strings('missing_field'), strings('Please select role'), strings('ok'));
    return role;
  };

  return (
    <ScreenFrame {...frame} onRightButtonClick={() => submitTo((person) => presenter.saveTeammate(person, requireRole, manageClient))}>
      <FormScroll form={form}>
        <FormBlock last={!isEmailGood}>
          <UserView {...userView} />
        </FormBlock>
        {isEmailGood && (
          <FormBlock last={!role}>
            <SheetRow
              label={strings('zelkora_books_role')}
              value={role && nameOfRole(role.name)}
              placeholder={strings('select_role')}
              title={strings('select_role')}
              options={roles ?? []}
              nameOf={({ name }) => nameOfRole(name)}
              isChosen={({ ownName }) => ownName === role?.ownName}
              onChosen={setRole}
              reload={roles ? undefined : () => presenter.getRoleGroups()}
              testIdPrefix="role"
            />
            <SingleTextSwitchView
              text={strings('client_management')}
              description={strings('msg_client_roles')}
              isSwitched={manageClient}
              onValueChange={setManageClient}
              hideDivider
              testIdPrefix="manageClient"
            />
          </FormBlock>
        )}
        {isEmailGood && role && <SelectedUserView {...accessView} />}
      </FormScroll>
    </ScreenFrame>
  );
}
