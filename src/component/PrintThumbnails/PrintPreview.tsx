/*
 * Has the device draw the first page of a file and shows the result. `drawn` tells three states
 * apart: undefined while drawing, an object with a picture, and an object without one when drawing
 * failed. The effect fills it, and the render picks the loader, the picture or the card with the
 * name.
 */
import { useEffect, useState } from 'react';
import { Image, PixelRatio, StyleSheet, View } from 'react-native';
import { LoaderAnimation } from '@/component/feedback/LoaderAnimation';
import { Icon } from '@/component/picture/Icon';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { pdf } from '@/platform/pdf';
import { AppText } from '../text/AppText';

interface PrintPreviewProps {
  /** The template's name. */
  name: string;
  file: string;
  width: number;
}

/** The first page of a printed document; the name of its template where the device can't draw it. */
export function PrintPreview({ name, file, width }: PrintPreviewProps) {
  const [drawn, show] = useState<{ picture?: string }>();

  useEffect(() => {
    let isOpen = true;
    // Drops an answer that comes after unmounting or for an earlier file or width, which would
    // otherwise replace the newer page.
    const answer = (picture?: string) => isOpen && show({ picture });
    // The width is turned from layout units into pixels to keep the page sharp: 300 at a ratio of
    // 3 asks for 900. A rejection counts as an answer without a picture, so the loader can't stay
    // for good.
    pdf.firstPage(file, width * PixelRatio.get()).then(answer, () => answer());
    return () => {
      isOpen = false;
    };
  }, [file, width]);

  if (!drawn) return <LoaderAnimation />;
  if (drawn.picture) {
    return <Image source={{ uri: drawn.picture }} resizeMode="contain" aria-label={name} style={[styles.picture, { width }]} testID="printPreview" />;
  }
  return (
    <View style={styles.card} testID="printPreview">
      <Icon name="picture-as-pdf" size={56} color={ApplicationTheme.secondary} />
      <AppText kind="heading" style={styles.name}>
        {name}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { height: '100%' },
  card: {
    alignItems: 'center',
    gap: dimension.verticalLarge,
    width: 240,
    paddingVertical: 64,
    paddingHorizontal: dimension.horizontalMedium,
    backgroundColor: ApplicationTheme.primary,
    borderRadius: dimension.border.normal,
  },
  name: { textAlign: 'center' },
});
