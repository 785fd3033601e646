/*
 * Downloads a claim's receipts and shows them as a row of thumbnails, which open in a preview.
 * Each download reports an address that joins the list as it comes in, so nothing is drawn before
 * the first one.
 */
import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { ImagePreviewModal } from '@/component/picture/ImagePreviewModal';
import { strings } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';
import type { ClaimAttachment } from '../data/claims';
import { ExpenseClaimsRepository } from '../data/ExpenseClaimsRepository';

/** A claim's receipts in the order in which they arrive. One that can't be fetched is left out. */
export function AttachedImageHorizontalList({ attachments }: { attachments: ClaimAttachment[] }) {
  const [dataSource, setDataSource] = useState<string[]>([]);
  const [imageToPreview, previewImage] = useState<string>();

  // Runs again for a different attachments array, but doesn't empty the list. ViewClaimsContainer
  // keys this component by the claim's id, so that another claim starts afresh.
  useEffect(() => {
    const repository = new ExpenseClaimsRepository();
    // An address also serves as the React key, so one already shown isn't added twice. The
    // downloads finish independently, so each has to add to the newest list, not to the one this
    // effect saw.
    const show = (address: string | null) => address && setDataSource((shown) => (shown.includes(address) ? shown : [...shown, address]));
    for (const attachment of attachments) void repository.downloadFile(attachment, show);
  }, [attachments]);

  if (!dataSource.length) return null;
  return (
    <>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {dataSource.map((uri, place) => (
          <Touchable key={uri} aria-label={strings('claim_show_receipt')} onPress={() => previewImage(uri)} testID={`claimReceipt_${place}`}>
            <Image source={{ uri }} style={styles.picture} />
          </Touchable>
        ))}
      </ScrollView>
      <ImagePreviewModal visible={!!imageToPreview} source={{ uri: imageToPreview }} close={() => previewImage(undefined)} />
    </>
  );
}

const styles = StyleSheet.create({
  strip: { gap: 5 },
  picture: { width: 60, height: 60, borderRadius: 6, borderWidth: StyleSheet.hairlineWidth, borderColor: colors.grey4 },
});
