/*
 * Hands NetworkImage a square box and, as its default, an element rather than an image source,
 * which is drawn as it stands until an address arrives or after a picture fails to load.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/core/theme/ThemeConstants';
import { Icon } from './Icon';
import { ImageShape, NetworkImage } from './NetworkImage';

interface OrganisationLogoProps {
  tenantId?: number;
  /**
   * Null, undefined and an empty string alike make NetworkImage look among the tenant's pictures
   * instead.
   */
  logoUrl?: string | null;
  /** A picture that the user has just picked. */
  localImage?: string;
  /**
   * With 80 the box is 80 by 80, and the icon and a round logo's corner radius are 40.
   */
  size: number;
  round?: boolean;
}

/** The organisation's logo, or a building in place of one. */
export const OrganisationLogo = ({ tenantId, logoUrl, localImage, size, round }: OrganisationLogoProps) => (
  <NetworkImage
    default={
      <View style={styles.placeholder}>
        <Icon name="domain" size={size / 2} color={colors.purple} />
      </View>
    }
    entityName="TENANT"
    entityId={tenantId}
    relativePath={logoUrl}
    localImage={localImage}
    height={size}
    width={size}
    imageShape={round ? ImageShape.CIRCULAR : ImageShape.ROUNDED_CORNER}
    testIDSuffix={`_tenant_${tenantId}`}
  />
);

const styles = StyleSheet.create({
  placeholder: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center', backgroundColor: colors.itemColor },
});
