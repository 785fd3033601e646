import { StyleSheet, View } from 'react-native';
import { Icon } from '@/component/picture/Icon';
import { ImageShape } from '@/component/picture/NetworkImage';
import { NetworkImageLRUCache } from '@/component/picture/NetworkImageLRUCache';
import { AppText } from '@/component/text/AppText';
import { AttachmentModule } from '@/core/files/AttachmentApiClient';
import { colors, dimension } from '@/core/theme/ThemeConstants';

interface DocProductItemViewProps {
  /**
   * Turned into a string for the picture, so 0 becomes '0' and a missing id stays undefined.
   */
  itemId?: number | string;
  /**
   * Also ends both test IDs, so products of one name share them.
   */
  name: string;
  /** Tells products of one name apart. */
  number?: string | null;
  /** The product's type, in words. */
  type: string;
}

/** What a picker's row shows of a product. It fills the `ListRow` that holds it. */
export function DocProductItemView({ itemId, name, number, type }: DocProductItemViewProps) {
  // `!!number` matters for an empty string, which `&&` alone would leave as bare text inside a
  // `View`.
  return (
    <View style={styles.row}>
      <NetworkImageLRUCache
        entityId={itemId?.toString()}
        entityName={AttachmentModule.PRODUCT}
        default={<Icon name="inventory-2" size={20} />}
        height={36}
        width={36}
        imageShape={ImageShape.ROUNDED_CORNER}
        style={styles.picture}
      />
      <View style={styles.name}>
        <AppText kind="choice" testID={`docProductItemNameText${name}`}>
          {name}
        </AppText>
        {!!number && (
          <AppText kind="detail" tone="secondary">
            {number}
          </AppText>
        )}
      </View>
      <AppText kind="detail" tone="muted" style={styles.type} testID={`docProductItemTypeText${name}`}>
        {type}
      </AppText>
    </View>
  );
}

/**
 * Name and type share the remaining width as 2 to 0.9: of 290 points, 200 and 90.
 */
const styles = StyleSheet.create({
  row: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalDefault,
    paddingVertical: dimension.verticalExtraSmall,
  },
  picture: { borderWidth: 0.5, borderColor: colors.grey4 },
  name: { flex: 2 },
  type: { flex: 0.9, textAlign: 'right' },
});
