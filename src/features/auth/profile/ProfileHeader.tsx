/*
 * Draws the band at the top of the account page, with the picture, the name and the sign-out
 * button. It keeps no state: the user and a freshly chosen picture come in as props, and taps go
 * back through the two callbacks. The outer view adds the height of the status bar in its own
 * colour, so the band itself starts below it.
 */
import { useContext } from 'react';
import { Platform, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { ImageShape, NetworkImage } from '@/component/picture/NetworkImage';
import { baseStatusBarStyle } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { getZelkUserResolvedName } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { useSingleTap } from '@/core/screen/useSingleTap';
import type { User } from '@/core/session/records';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { device } from '@/platform/device';

interface ProfileHeaderProps {
  /**
   * May be undefined, in which case the picture gets no entity id and the name is resolved from
   * nothing.
   */
  user?: User;
  /** A picture that the user has just chosen. */
  localImage?: string;
  onPictureClick(): void;
  onSignOut(): void;
}

/** Whose account it is, and the way out of it. */
export function ProfileHeader({ user, localImage, onPictureClick, onSignOut }: ProfileHeaderProps) {
  // Read from the context and not with `useSafeAreaInsets`, which throws without a provider. Here
  // a missing provider gives null and thus no padding.
  const insets = useContext(SafeAreaInsetsContext);
  const choosePicture = useSingleTap(onPictureClick);
  const signOut = useSingleTap(onSignOut);
  return (
    <View style={{ paddingTop: insets?.top, backgroundColor: ApplicationTheme.primary }}>
      <StatusBar barStyle={baseStatusBarStyle} backgroundColor={ApplicationTheme.primary} />
      <View style={styles.band}>
        <Touchable onPress={choosePicture} aria-label={strings('change_picture')} style={styles.pictureArea} testID="profilePicture">
          <NetworkImage
            default={
              <View style={styles.placeholder}>
                <Icon name="person" size={26} color={ApplicationTheme.secondary} />
              </View>
            }
            entityName="PROFILE"
            entityId={user?.id}
            localImage={localImage}
            height={size}
            width={size}
            imageShape={ImageShape.CIRCULAR}
            testIDSuffix="_profile"
          />
        </Touchable>
        <AppText kind="title" tone="inverse" role="heading" numberOfLines={1} style={styles.name} testID="profileName">
          {getZelkUserResolvedName(user)}
        </AppText>
        <IconButton name="logout" color={ApplicationTheme.primary} label={strings('sign_out')} onPress={signOut} />
      </View>
    </View>
  );
}

/**
 * Used as both height and width, so the circular picture stays round. It may stand below the
 * component because it is read only while rendering, when the module has long been evaluated.
 */
const size = Platform.OS === 'ios' ? 38 : 42;
/**
 * The picture's share of the band has a floor of 58: on a phone 360 wide, 15% would be 54, so 58
 * applies, while at 400 it is 60. The name takes all remaining width, which keeps the sign-out
 * button at the right edge.
 */
const styles = StyleSheet.create({
  band: { flexDirection: 'row', alignItems: 'center', minHeight: 64, paddingRight: dimension.horizontalSmall, backgroundColor: ApplicationTheme.secondary },
  pictureArea: { width: device.tablet ? '5%' : '15%', minWidth: 58, minHeight: 56, alignItems: 'center', justifyContent: 'center' },
  placeholder: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center', backgroundColor: colors.itemColor },
  name: { flex: 1, paddingHorizontal: dimension.horizontalSmall },
});
