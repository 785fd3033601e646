/*
 * Lists one group of the user's organisations and opens the tapped one in read mode. The first
 * rows come with the route, so nothing is requested on opening. Only when the opened page reports
 * a save does the presenter load the group again and replace the rows. From then on, going back
 * leads to the home page instead of the page below.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { OrganisationLogo } from '@/component/picture/OrganisationLogo';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { openHome, useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { RL_ORG_OWNER } from '@/core/permissions/roles';
import { getOrgRoleFromRoleGroupsForTenant } from '@/core/permissions/tenants';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { memberCount } from '@/features/landing/data/memberCount';
import type { OrganisationEntry } from '@/features/landing/data/records';
import { UserTenantsPresenter } from './UserTenantsPresenter';

/** The organisations that the user owns, or those that the user belongs to. */
export function UserTenantsScreen({ navigation, route: { params } }: ScreenProps<'UserTenantsScreen'>) {
  // Later changes of the route's list are not picked up, since `useState` reads its argument on
  // the first render only.
  const [userTenants, show] = useState(params.userTenants);
  // Goes from false to true and is not reset, so a single change is enough to send both the
  // header's back button and the device's own back to the home page.
  const [hasChanged, setChanged] = useState(false);
  const close = useCloseScreen();
  const [presenter] = usePresenter(UserTenantsPresenter, { onList: show });
  // The pages below still offer what has been deleted here.
  useOwnBack(hasChanged, openHome);

  const open = useSingleTap(({ tenantId, roleGroups }: OrganisationEntry) =>
    navigation.push('SaveTenantStack', {
      tenantId,
      readMode: true,
      isOwner: getOrgRoleFromRoleGroupsForTenant(roleGroups) === RL_ORG_OWNER,
      // `params.type` is both the title of this page and the key by which the presenter chooses
      // the group, so the refreshed rows belong to the same group as the first ones.
      saveTenantCallback() {
        setChanged(true);
        presenter.getUserTenants(params.type);
      },
    }),
  );

  // The `!!` before the country code matters: an empty string would otherwise be put straight into
  // the `View`, and React Native accepts text only inside a text component.
  return (
    <ScreenFrame title={params.type} onBack={hasChanged ? openHome : close}>
      <FlatList
        data={userTenants}
        keyExtractor={({ tenantId }) => String(tenantId)}
        contentContainerStyle={pageColumn}
        testID="userTenants"
        renderItem={({ item }) => (
          <ListRow onPress={() => open(item)} testID={`userTenants_${item.tenantId}`}>
            <OrganisationLogo tenantId={item.tenantId} logoUrl={item.logoUrl} size={40} />
            <View style={styles.texts}>
              <AppText kind="record">{item.tenantName}</AppText>
              {!!item.countryLookUpCode && (
                <AppText kind="detail" tone="secondary">
                  {item.countryLookUpCode}
                </AppText>
              )}
              <AppText kind="detail" tone="secondary">
                {memberCount(item)}
              </AppText>
            </View>
          </ListRow>
        )}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2 },
});
