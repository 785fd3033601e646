/*
 * Shows the form for one user and turns its buttons into calls on `AddUserPresenter`. The names
 * are filled in at once from the route's `user`, but the role cards can be set only when the role
 * groups arrive, through `showRoleGroups`. Saving runs the form's checks first and then hands the
 * values to the presenter; after a save or a deletion `onSaved` tells the opener and closes the
 * screen.
 */
import { useState } from 'react';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { required, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { isValidEmail } from '@/core/format/validation';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import type { AppRoles } from '../data/records';
import { PersonRows } from '../rows/PersonRows';
import { AddUserPresenter } from './AddUserPresenter';
import { UserAppCard } from './UserAppCard';
import { rolesHeld, rolesOffered, startValues, type UserValues, userApps } from './userApps';

/**
 * Builds one check per app under the key of its role, such as `erpRole`. It yields a message when
 * the card is on and has no role. The console has no `missingRole`, so its check passes and the
 * request later leaves the app out.
 */
const roleChecks = Object.fromEntries(
  userApps.map(({ id, missingRole }) => [
    `${id}Role`,
    (role: unknown, values: UserValues) => values[`${id}Enabled`] && !role && missingRole && strings(missingRole),
  ]),
);

/** Creates, edits or deletes a user, with their role in each app. */
export default function AddUserComponent({ route: { params } }: ScreenProps<'AddUserComponent'>) {
  const user = params?.user;
  // Compares with null so that an id of 0 would still count as an existing user.
  const isEdit = user?.id != null;
  const close = useCloseScreen();
  const [metadata, setMetadata] = useState<AppRoles[]>([]);
  const form = useForm<UserValues>({
    start: () => startValues(user),
    checks: { firstName: required(strings('enter_first_name_msg')), email: (email) => !isValidEmail(email) && strings('invalid_email'), ...roleChecks },
    faults: 'alert',
    alertTitle: strings('missing_field'),
  });

  const showRoleGroups = (arrived: AppRoles[]) => {
    setMetadata(arrived);
    // Fills in just the apps that the user holds and that are on offer, leaving the names as they
    // are.
    form.fill(rolesHeld(user, arrived));
  };
  const onSaved = () => {
    params?.callback?.();
    close();
  };
  const [presenter, work] = usePresenter(AddUserPresenter, { showRoleGroups, onSaved }, (opened) => opened.getRoleGroups());

  // Without the role groups all cards are off, and a save would take every role away.
  const save = () => (isEdit && !metadata.length ? presenter.getRoleGroups() : form.submitTo((values) => presenter.save(values, user)));
  const askToDelete = (userId: number) => askToConfirm({ title: strings('user_delete_alert_message'), onYes: () => presenter.deleteContact({ userId }) });

  return (
    <ScreenFrame
      title={strings(isEdit ? 'edit_user' : 'add_user')}
      work={{ ...work, retry: undefined }}
      rightButtonTextName={strings('save')}
      onRightButtonClick={save}
      rightButton2TextName={user && strings('delete')}
      onRightButton2Click={user && (() => askToDelete(user.id))}
    >
      <FormScroll form={form}>
        <FormBlock>
          <PersonRows field={(name) => ({ ...form.field(name), required: name !== 'lastName' })} isEmailFixed={isEdit} />
        </FormBlock>
        {userApps.map((app) => (
          <UserAppCard key={app.id} app={app} roles={rolesOffered(app, metadata)} form={form} />
        ))}
      </FormScroll>
    </ScreenFrame>
  );
}
