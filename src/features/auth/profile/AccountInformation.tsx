/*
 * Builds the list of account rows from the user, the tenants and two flags, and draws those that
 * have a text. A row's text is thus also its condition: a missing contact, a flag that is off or
 * an empty group of tenants makes it vanish. Rows with `opens` lead to another screen, those with
 * `onPress` do something else, and the rest only inform.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { TryAgain } from '@/component/feedback/TryAgain';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { checkForCameraPermission } from '@/core/files/devicePermissions';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { groupUserTenantByRole } from '@/core/permissions/tenants';
import type { User } from '@/core/session/records';
import { settings } from '@/core/settings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { OrganisationEntry } from '@/features/landing/data/records';
import { device } from '@/platform/device';
import { links } from '@/platform/links';
import { ActionRow, type ActionRowProps } from './ActionRow';

/**
 * Narrowed to `navigate`, the one thing needed here, so an opener can pass less than a whole
 * navigation object.
 */
export type HomeNavigation = Pick<ScreenProps<'LandingScreen'>['navigation'], 'navigate'>;

interface AccountInformationProps {
  navigation: HomeNavigation;
  user: User;
  /**
   * Holds owned and joined organisations together; they are told apart by role below.
   */
  userTenants: OrganisationEntry[];
  /** There while they have failed to load. */
  retryTenants?(): void;
  showPrivacy: boolean;
  showChangePassword: boolean;
  onDeleteAccount(): void;
}

/** A row without a text is not shown. */
type AccountRow = Omit<ActionRowProps, 'testID' | 'text'> & { name: string; text?: string | false | null };

/** What is known of the account, and what can be changed about it. */
export function AccountInformation({ navigation, user, userTenants, retryTenants, showPrivacy, showChangePassword, onDeleteAccount }: AccountInformationProps) {
  const { contact, email } = user;
  // Says which of the two is missing: with an email but no number, only `contactLinkRequired` is
  // true.
  const linkAddress = () => navigation.navigate('LinkEmailScreen', { emailLinkRequired: !email, contactLinkRequired: !contact });
  // Navigation sits in the callback, so the screen opens from there and not directly from the tap.
  const openTwoFA = () => checkForCameraPermission(() => navigation.navigate('TwoFAScreen', { hasAddButton: true }));

  const { asOwner, asMember } = groupUserTenantByRole(userTenants);
  // With no tenants the text is false and the row isn't drawn. The screen it opens gets the
  // tenants of this one role, not the full list.
  const tenantsRow = (name: string, type: string, tenants: OrganisationEntry[]): AccountRow => ({
    name,
    icon: { name: 'domain' },
    text: tenants.length > 0 && type,
    opens: () => navigation.navigate('UserTenantsScreen', { userTenants: tenants, type }),
  });

  // The order here is the order on the screen. The LINK row offers the email first: with neither
  // address it asks for the email, with only the email it asks for the number, and with both its
  // text is false and it goes.
  const rows: AccountRow[] = [
    { name: 'MOBILE', icon: { name: 'smartphone' }, text: contact },
    { name: 'EMAIL', icon: { name: 'email' }, text: email },
    {
      name: 'LINK',
      icon: { name: 'add-link' },
      text: (!email && strings('add_email_address')) || (!contact && strings('add_mobile_number')),
      opens: linkAddress,
    },
    { name: 'DELETE_ACCOUNT', icon: { name: 'delete-forever' }, text: strings('delete_account'), onPress: onDeleteAccount },
    { name: 'PRIVACY', icon: { name: 'security' }, text: showPrivacy && strings('biometric_privacy'), opens: () => navigation.navigate('PrivacyScreen') },
    { name: 'TWO_FA', icon: { set: 'material-community', name: 'two-factor-authentication' }, text: strings('two_fa'), opens: openTwoFA },
    {
      name: 'CHANGE_PASSWORD',
      icon: { name: 'lock' },
      text: showChangePassword && strings('change_password'),
      opens: () => navigation.navigate('ChangePasswordScreen'),
    },
    { name: 'LANGUAGE', icon: { name: 'language' }, text: strings('language'), opens: () => navigation.navigate('LanguageScreen') },
    {
      name: 'CONTACT_US',
      icon: { set: 'antdesign', name: 'customer-service' },
      text: strings('contact_us_at', { address: settings.SUPPORT_EMAIL }),
      // An `onPress` and not an `opens`, because it leaves for the mail app and so should show no
      // arrow.
      onPress: () => links.open(`mailto:${settings.SUPPORT_EMAIL}`),
    },
    // They arrive last, and must not move a row away from under a finger.
    tenantsRow('OWNER', strings('as_an_owner'), asOwner),
    tenantsRow('MEMBER', strings('as_a_member'), asMember),
    { name: 'VERSION', text: strings('version', { number: device.version }) },
  ];

  // The `!!` below matters for an empty text: React Native can't render a bare string outside a
  // text element, while false is simply left out. The name is both key and test id, so it has to
  // be unique among the rows.
  return (
    <ScrollView style={styles.list} contentContainerStyle={pageColumn}>
      <AppText kind="heading" role="heading" style={styles.title}>
        {strings('account_information')}
      </AppText>
      {rows.map(({ name, text, ...row }) => !!text && <ActionRow key={name} {...row} text={text} testID={`accountInfo_${name}`} />)}
      {retryTenants && <TryAgain message={strings('not_all_loaded')} onPress={retryTenants} />}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: ApplicationTheme.primary },
  title: { paddingTop: dimension.verticalMedium, paddingBottom: dimension.verticalSmall, paddingHorizontal: dimension.horizontalDefault },
});
