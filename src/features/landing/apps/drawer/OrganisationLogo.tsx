/*
 * Wraps NetworkImage to show an organisation's logo as a circle, with a building icon on a tinted
 * ground as its default.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/component/Icon';
import { ImageShape, NetworkImage } from '@/component/NetworkImage';
import { ThemeConstants } from '@/core/theme/ThemeConstants';

interface OrganisationLogoProps {
  tenantId?: number;
  logoUrl?: string | null;
  size: number;
}

/**
 * Width and height come from the one size, which keeps the circle round, and the icon takes half
 * of it: 20 in a logo of 40.
 */
export const OrganisationLogo = ({ tenantId, logoUrl, size }: OrganisationLogoProps) => (
  <NetworkImage
    default={
      <View style={styles.placeholder}>
        <Icon name="domain" size={size / 2} color={ThemeConstants.colors.purple} />
      </View>
    }
    entityName="TENANT"
    entityId={tenantId}
    relativePath={logoUrl}
    height={size}
    width={size}
    imageShape={ImageShape.CIRCULAR}
    testIDSuffix={`_tenant_${tenantId}`}
  />
);

const styles = StyleSheet.create({
  placeholder: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center', backgroundColor: ThemeConstants.colors.itemColor },
});
