/*
 * Joins what the forms of a client and a team member have in common: it makes the presenter, holds
 * the person's fields and hands out ready props for the frame, the person and the access list. On
 * opening, `start` runs first, then the access is loaded and a stored address is tested. Access
 * lives in the presenter's store, and the picker and the delete button both replace it through
 * choose. A save ends with a message whose follow-up calls the opener's callback and closes the
 * screen.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import type { BookKeeperRecord } from '../data/bookKeeperRecords';
import type { BookKeeperFormParams } from '../routes';
import type { PersonFormPresenter, PersonFormView } from './PersonFormPresenter';
import { type UserDataChangeType, usePersonForm } from './usePersonForm';

/**
 * `access` is the opposite kind: a client is served by team members, a team member serves clients.
 */
const kinds = {
  CLIENT: { access: 'TEAM', new: { title: 'add_client', saved: 'client_success' }, stored: { title: 'edit_client', saved: 'client_success_updated' } },
  TEAM: { access: 'CLIENT', new: { title: 'add_team', saved: 'team_success' }, stored: { title: 'edit_team', saved: 'team_success_update' } },
} as const;

/**
 * An entry with an id takes out the records with that id. One without is matched by userId, as
 * comparing its missing id could take out other records that lack one too.
 */
const removeTeam = (list: BookKeeperRecord[], entry: BookKeeperRecord) =>
  list.filter(({ id, userId }) => (entry.id == null ? userId !== entry.userId : id !== entry.id));

/** The form of a client or a team member at work: the person, who has access, and how it ends. `start` runs when it opens. */
export function useBookKeeperForm<View extends object, Made extends PersonFormPresenter<View>>(
  type: keyof typeof kinds,
  params: BookKeeperFormParams | undefined,
  Presenter: new (view: PersonFormView & View, user?: BookKeeperRecord) => Made,
  view: NoInfer<View>,
  start?: (presenter: Made) => void,
) {
  // A user passed without an id counts as new: the form starts empty with the texts for adding,
  // and the presenter gets no user.
  const user = params?.user?.id == null ? undefined : params.user;
  const listType = kinds[type].access;
  const texts = user ? kinds[type].stored : kinds[type].new;
  const navigation = useNavigation<ScreenProps<'AddClientScreen'>['navigation']>();
  const close = useCloseScreen();
  const person = usePersonForm(user);

  const leave = () => {
    params?.callback?.();
    close();
  };
  const onSaved = () => showMessage(strings(texts.saved), leave);
  const [presenter, work] = usePresenter<PersonFormView & View, Made>(
    { create: (own) => new Presenter(own, user) },
    { ...view, showVerdict: person.showVerdict, onSaved },
    (opened) => {
      start?.(opened);
      // A new team member has none.
      if (user || type === 'CLIENT') opened.getAccess();
      // Without this the stored address would have no verdict, and what follows it would stay
      // hidden until somebody typed. The delay of 0 skips the wait meant for typing.
      if (user?.email) opened.onEmailChanged(user.email, 0);
    },
  );

  const { records: access } = useStore(presenter.access);
  // Set by choose and not by the loading of the access, so opening a form doesn't count as a
  // change.
  const [hasChosen, noteChoice] = useState(false);
  useUnsaved(() => hasChosen);
  const choose = (records: BookKeeperRecord[]) => {
    noteChoice(true);
    presenter.setAccess(records);
  };
  // Waits for the access to be loaded so that the picker starts with it; what the picker hands
  // back replaces the whole list.
  const openPicker = useSingleTap(() =>
    presenter.withAccess((initialSelectedItems) =>
      navigation.push('BookKeeperListScreen', { listType, isSearch: true, initialSelectedItems, onSearchSelect: choose }),
    ),
  );

  return {
    user,
    presenter,
    form: person.form,
    isEmailGood: person.isEmailGood,
    submitTo: person.submitTo,
    /** The form stays on view whatever has failed to load. */
    frame: { title: strings(texts.title), onBack: close, work: { ...work, retry: undefined }, rightButtonIconName: 'done' as const },
    userView: {
      userData: person.form.values,
      errorData: person.errorData,
      onUserDataChanged(changed: UserDataChangeType, value: string) {
        person.change(changed, value);
        // The presenter keeps its own copy of the address and drops verdicts about another one, so
        // each edit has to reach it.
        if (changed === 'EMAIL') presenter.onEmailChanged(value);
      },
    },
    accessView: {
      type: listType,
      itemData: access,
      onAddTeamClicked: openPicker,
      // Does nothing until the access is known.
      onDeleteItemClicked: (entry: BookKeeperRecord) => access && choose(removeTeam(access, entry)),
    },
  };
}
