/*
 * Shows an organisation's owner above two grids, its admins and its members, and sends changes to
 * the grids when "done" is tapped. The presenter's `roster` store holds the people, and the screen
 * redraws from it. The picker and the role screens opened from here report back to the presenter,
 * which updates that store. Picked people stay local until they are saved.
 */
import { FlatList } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { tapsOf } from '@/core/analytics/FirebaseAnalyticsUtil';
import type { DeviceContact } from '@/core/format/deviceContacts';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { TokenManager } from '@/core/session/TokenManager';
import { OrganisationEventsAnalyticsConstants } from '@/features/organisation/data/OrganisationEventsAnalyticsConstants';
import { columns, OrgUserAdminHeaderComponent, OrgUserDashboardHeaderView, PeopleLine } from './dashboardViews';
import { OrgUsersDashboardPresenter } from './OrgUsersDashboardPresenter';

const track = tapsOf(OrganisationEventsAnalyticsConstants);

/**
 * The keys match the roster's field names, so `roster[section]` finds a section's people. In each
 * entry `title`, `empty` and `picker` name texts to translate, and the other two name the taps to
 * track.
 */
const sections = {
  admins: { title: 'Admin', empty: 'no_admins_available', picker: 'add_admins', added: 'addMoreAdminButtonTapped', pressed: 'adminItemButtonTapped' },
  members: { title: 'members', empty: 'no_members_available', picker: 'add_members', added: 'addMoreMemberButtonTapped', pressed: 'memberItemButtonTapped' },
} as const;

type Section = keyof typeof sections;

/** A section's heading, then its grid line by line: only the lines on view are drawn, and ask for their pictures. */
function linesOf(section: Section, rows: DeviceContact[]) {
  const lines: { key: string; section: Section; people?: DeviceContact[] }[] = [{ key: section, section }];
  // With 4 columns, 10 admins would become lines of 4, 4 and 2 with the keys admins0, admins4 and
  // admins8. The heading's key is the bare section name, so no two lines of the list share a key.
  for (let first = 0; first < rows.length; first += columns) lines.push({ key: section + first, section, people: rows.slice(first, first + columns) });
  return lines;
}

/** The owner, admins and members of the organisation. Changes to the two lists are saved by "done". */
export default function OrgUsersDashBoardScreen({ navigation }: ScreenProps<'OrgUserDashBoardScreen'>) {
  const close = useCloseScreen();
  const popScreen = () => {
    track('navBackButtonTapped');
    close();
  };
  const [presenter, work] = usePresenter(OrgUsersDashboardPresenter, { popScreen }, (opened) => opened.getUserList());
  const roster = useStore(presenter.roster);
  // `baseline` is missing until the members have been loaded. Empty lists mean "nobody" only once
  // it is there; before that the sections say "not loaded".
  const { baseline, owner, admins, members } = roster;

  // Those who were picked are in no group until they are saved.
  useUnsaved(presenter.hasPicked);

  const add = (section: Section) => {
    track(sections[section].added);
    // A picker that started with nobody chosen would throw everybody out.
    if (!baseline) return presenter.getUserList();
    // The title does more than head the picker: it comes back as `type`, and the presenter
    // compares it with the text of `add_admins` to tell whether admins were picked. For admins the
    // picker is also given the current members and admins as its contacts.
    navigation.navigate('OrgMemberListScreen', {
      title: strings(sections[section].picker),
      ...(section === 'admins' && { contacts: [...members, ...admins] }),
      contactSelected: roster[section],
      // The roster is the one from when the picker was opened, since the presenter has to compare
      // the choice with what was on offer then, not with people who came later.
      onSelectedContact: (result) => presenter.onSelectedContact(result, roster),
    });
  };

  const showRoles = (section: Section, { user }: DeviceContact) => {
    track(sections[section].pressed);
    // Somebody whose record has no list of roles can't be opened, though the tap is tracked; an
    // empty list is enough to open them.
    if (user?.appUserRoleXrefs) navigation.navigate('OrgUserPermissionListScreen', { zelkUser: user, onSelectedPermission: presenter.onSelectedPermission });
  };

  const done = () => {
    track('editOrgMemberRoleTapped');
    presenter.updateOrgMembers();
  };

  return (
    <ScreenFrame
      title={TokenManager.shared().getSelectedTenant()?.name}
      onBack={popScreen}
      work={{ ...work, retry: undefined }}
      inScreenLoader
      rightButtonIconName="done"
      onRightButtonClick={done}
    >
      <FlatList
        data={[...linesOf('admins', admins), ...linesOf('members', members)]}
        ListHeaderComponent={<OrgUserDashboardHeaderView owner={owner} />}
        contentContainerStyle={pageColumn}
        initialNumToRender={8}
        maxToRenderPerBatch={4}
        windowSize={2}
        renderItem={({ item: { section, people } }) =>
          people ? (
            <PeopleLine people={people} onPress={(row) => showRoles(section, row)} testID={section} />
          ) : (
            <OrgUserAdminHeaderComponent
              title={strings(sections[section].title)}
              addLabel={strings(sections[section].picker)}
              note={roster[section].length ? undefined : strings(baseline ? sections[section].empty : 'not_loaded')}
              onAdd={() => add(section)}
              testID={section}
            />
          )
        }
      />
    </ScreenFrame>
  );
}
