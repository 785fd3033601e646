/*
 * Shows the MRP menu and opens the work orders or the job cards from it. Work orders open at once.
 * The other choice goes through the presenter, which runs openJobCards directly if the right is
 * there and otherwise once the roles have been loaded.
 */
import { View } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { colors } from '@/core/theme/ThemeConstants';
import { device } from '@/platform/device';
import { allowViewJobCard } from '../data/access';
import { getMRPItems, MRPOPTIONS } from '../data/menus';
import { MRPLandingPresenter } from './MRPLandingPresenter';

export function MRPLandingScreen({ navigation }: ScreenProps<'MRPLandingScreen'>) {
  // Other devices ask for nothing here and go by the rights they already hold.
  const [presenter, work] = usePresenter(MRPLandingPresenter, {}, (opened) => {
    if (!device.tablet) return;
    opened.getUserDetails();
    opened.getUsersRole();
  });

  // The right is read when this runs, not when the row is tapped. After a wait for the roles it
  // may have come, which opens the list, or still be missing, which shows the message.
  const openJobCards = () => (allowViewJobCard() ? navigation.navigate('JobCardListScreen') : showMessage(strings('no_view_job_card_access')));
  const open = useSingleTap((id: keyof typeof MRPOPTIONS) => {
    if (id === MRPOPTIONS.WORK_ORDERS) navigation.navigate('WorkOrdersScreen');
    else presenter.whenRightsKnown(openJobCards);
  });

  return (
    <ScreenFrame title={strings('mrp_title')} work={work}>
      <View testID="MRPOptionsListItem">
        {getMRPItems().map(({ id, name, icon }) => (
          <ListRow key={id} onPress={() => open(id)} testID={`MRPItem${id}`}>
            <View testID="iconView">
              <Icon set="material-community" name={icon} size={22} color={colors.black} />
            </View>
            <AppText kind="choice" style={{ flex: 1 }} testID={`MRPOptionsText${id}`}>
              {name}
            </AppText>
            <Icon name="chevron-right" size={24} color={colors.grey6} />
          </ListRow>
        ))}
      </View>
    </ScreenFrame>
  );
}
