/*
 * Shows a placeholder drawing and, below it, a button for creating a document. The drawing is made
 * of plain views and one icon, so it needs no image file and takes its colours from the theme.
 * `imagePath` merely picks the icon on the seal; the sheet behind it is the same for each type.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { colors, dimension } from '@/core/theme/ThemeConstants';

/**
 * Icon names by document type. The type of `imagePath` is derived from these keys, so a new entry
 * here is all that a further picture needs.
 */
const seals = { Quotation: 'sell', Invoice: 'payments', PurchaseInvoice: 'account-balance-wallet', PurchaseOrder: 'local-shipping' } as const;

export type EmptyDashboardPicture = keyof typeof seals;

interface EmptyDashboardProps {
  /** Which of the drawings. */
  imagePath: EmptyDashboardPicture;
  /** No button without it. */
  buttonName: string;
  /**
   * Called without arguments; the press event isn't passed on.
   */
  onCreateNewClick(): void;
}

/** Stands in place of the chart until there is a first document: a blank sheet with the seal of its type. */
export function EmptyDashboardView({ imagePath, buttonName, onCreateNewClick }: EmptyDashboardProps) {
  // The three lines after the heading stand for text, the last one cut short like the end of a
  // paragraph. The seal comes last, so it is painted over the sheet.
  return (
    <View style={styles.column} testID="emptyDashboard">
      <View style={styles.sheet}>
        <View style={[styles.line, styles.heading]} />
        <View style={styles.line} />
        <View style={styles.line} />
        <View style={[styles.line, styles.short]} />
        <View style={styles.seal}>
          <Icon name={seals[imagePath]} size={30} color={colors.white} />
        </View>
      </View>
      {!!buttonName && (
        <Touchable style={styles.button} onPress={() => onCreateNewClick()} testID="emptyDashboardCreate">
          <AppText kind="action" tone="accent">
            {buttonName}
          </AppText>
        </Touchable>
      )}
    </View>
  );
}

/**
 * Inside its padding the sheet is 112 - 2 × 16 = 80 wide, so the heading comes to 44 and the short
 * line to 36. The seal is a circle, as its radius is half its size. It is placed absolutely, takes
 * no room among the lines, and sticks out 22 to the right and 12 below, so hiding the sheet's
 * overflow would cut it off.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: dimension.verticalExtraLarge, padding: dimension.horizontalMedium },
  sheet: { width: 112, height: 140, gap: 12, padding: 16, borderRadius: dimension.border.medium, backgroundColor: colors.white },
  line: { height: 6, borderRadius: 3, backgroundColor: colors.segmentTabColor },
  heading: { width: '55%', height: 10, borderRadius: 5, backgroundColor: colors.purple },
  short: { width: '45%' },
  seal: {
    position: 'absolute',
    right: -22,
    bottom: -12,
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 30,
    backgroundColor: colors.purple,
  },
  button: { width: '100%', maxWidth: 320, minHeight: 48, alignItems: 'center', justifyContent: 'center', borderRadius: 24, backgroundColor: colors.white },
});
