/*
 * Draws the page from one state object: the user known to the session is shown at once, and the
 * presenter's answers then replace it through the callbacks given to `usePresenter`. Opening the
 * page asks for the user and the tenants, and the home can repeat both requests through the ref.
 * The account rows wait until there is a user and it is known which rows apply. Deleting the
 * account goes from a confirmation to the presenter, which can ask for the password by opening the
 * popup.
 */
import { type Ref, useEffect, useImperativeHandle } from 'react';
import { StyleSheet, View } from 'react-native';
import { FullScreenLoader } from '@/component/feedback/FullScreenLoader';
import { TextInputPopup } from '@/component/sheet/TextInputPopup';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { strings } from '@/core/localisation/strings';
import { retryOf } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { canShowBiometricInSettings } from '@/core/session/biometrics';
import { TokenManager } from '@/core/session/TokenManager';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import type { OrganisationEntry } from '@/features/landing/data/records';
import { alert } from '@/platform/alert';
import { askToSignOut } from '../data/askToSignOut';
import { AccountInformation, type HomeNavigation } from './AccountInformation';
import { ProfileHeader } from './ProfileHeader';
import { ProfilePresenter } from './ProfilePresenter';

interface ProfileScreenProps {
  navigation: HomeNavigation;
  /** Lets the home load the user anew. */
  ref?: Ref<{ callApi(): void }>;
}

/** The signed-in user's own page, the last one of the home. */
export function ProfileScreen({ navigation, ref }: ProfileScreenProps) {
  const [state, update] = useScreenState(() => ({
    // The home has loaded the user by now; the answer to our own request takes its place.
    userDetails: TokenManager.shared().getZelkUser(),
    userTenants: [] as OrganisationEntry[],
    localImage: undefined as string | undefined,
    signingOut: false,
    /** Which rows there are, once that is known: they come all at once. */
    rows: undefined as { showPrivacy: boolean; showChangePassword: boolean } | undefined,
    showPasswordPopup: false,
  }));
  const { userDetails, userTenants, localImage, signingOut, rows, showPasswordPopup } = state;

  // The presenter never touches the state itself: what it finds out comes back through these
  // callbacks, each of which changes its own part and leaves the rest alone.
  const [presenter, work] = usePresenter(ProfilePresenter, {
    showUserDetails: (user) => update({ userDetails: user }),
    showUserTenants: (tenants) => update({ userTenants: tenants }),
    showPicture: (uri) => update({ localImage: uri }),
    showPictureUnreadable: () => alert(strings('picture_unreadable')),
    askForPassword: () => update({ showPasswordPopup: true }),
  });
  // The loader also hides the password popup without clearing `showPasswordPopup`, so a popup that
  // is still wanted comes back when the sending ends.
  const loading = signingOut || work.sending;

  function callApi() {
    presenter.getUserDetails();
    presenter.getUserTenants();
  }
  // No dependency list is given, so the handle is renewed with each render and the home calls the
  // `callApi` that belongs to the present presenter.
  useImperativeHandle(ref, () => ({ callApi }));

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens
  useEffect(() => {
    callApi();
    // Both answers are awaited together so that the rows do not appear one after another. A failed
    // biometric check counts as false and only costs the privacy row. With a social login the row
    // for changing the password is left out: `social` true gives `showChangePassword` false.
    void Promise.all([canShowBiometricInSettings().catch(() => false), presenter.isSocialLoginStatusEnabled()]).then(([showPrivacy, social]) =>
      update({ rows: { showPrivacy, showChangePassword: !social } }),
    );
  }, []);

  function confirmDeleteAccount() {
    // Saying yes does not delete anything from here yet; `deleteAccount` is called only with a
    // password from the popup.
    askToConfirm({ title: strings('delete_account'), message: strings('delete_account_message'), onYes: () => presenter.proveDeletion() });
  }

  return (
    <View style={styles.page}>
      <ProfileHeader
        user={userDetails}
        localImage={localImage}
        onPictureClick={() => presenter.changePicture()}
        onSignOut={() => askToSignOut(() => update({ signingOut: true }))}
      />
      {userDetails && rows && (
        <AccountInformation
          {...rows}
          navigation={navigation}
          user={userDetails}
          userTenants={userTenants}
          retryTenants={userTenants.length ? undefined : retryOf(presenter, work, 'tenants')}
          onDeleteAccount={confirmDeleteAccount}
        />
      )}
      <TextInputPopup
        visibility={showPasswordPopup && !loading}
        title={strings('enter_password_verification')}
        placeholder={strings('Password')}
        secureTextEntry
        isSingleLine
        emptyErrorMessage={strings('sales_enter_password')}
        negativeButtonText={strings('cancel')}
        positiveButtonText={strings('process')}
        onNegativeBtnClicked={() => update({ showPasswordPopup: false })}
        onPositiveBtnClicked={(password) => presenter.deleteAccount(password, false)}
        testID="DeleteAccount"
      />
      {loading && <FullScreenLoader />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ApplicationTheme.primary },
});
