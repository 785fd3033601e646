/*
 * Draws one step of the guideline over a card. Which card it is, its text and whether it is the
 * last come from `useGuideline`, as do `next` and `dismiss`, so the tooltip keeps no state.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { GuidelineStep } from './useGuideline';

/** Lies over the heading of its card and points at the tiles, which stay where they are and can be tapped. */
export function GuidelineTooltip({ card, text, isLast, next, dismiss }: GuidelineStep) {
  // With `box-none` the bubble itself takes no touches but its children may; the tip and the
  // sentence give theirs up too, so only the buttons react and the rest reaches the card beneath.
  // The last step has no close button, as "done" ends the guideline just as well. Text grows to at
  // most 1.1 times its size, which keeps the bubble from spreading over the tiles.
  return (
    <View style={styles.bubble} pointerEvents="box-none" testID={`guideline_${card}`}>
      <View style={styles.tip} pointerEvents="none" />
      <View style={styles.sentence} pointerEvents="none">
        <AppText kind="detail" tone="inverse" maxFontSizeMultiplier={1.1}>
          {strings(text)}
        </AppText>
      </View>
      <Touchable onPress={next} hitSlop={8} style={styles.next} testID="guidelineNext">
        <AppText kind="label" tone="brand" maxFontSizeMultiplier={1.1}>
          {strings(isLast ? 'guideline_done' : 'guideline_next')}
        </AppText>
      </Touchable>
      {!isLast && (
        <IconButton
          name="close"
          size={20}
          color={colors.white}
          label={strings('guideline_skip')}
          onPress={dismiss}
          style={styles.skip}
          testID="guidelineSkip"
        />
      )}
    </View>
  );
}

/**
 * The tip is a turned square again, here at the lower edge, so it points down at the tiles. The
 * negative margin of `skip` equals the bubble's horizontal padding and moves the close button out
 * to the edge.
 */
const styles = StyleSheet.create({
  bubble: {
    position: 'absolute',
    top: -dimension.verticalExtraSmall,
    left: dimension.horizontalSmall,
    right: dimension.horizontalSmall,
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: dimension.verticalSmall,
    paddingHorizontal: dimension.verticalDefault,
    backgroundColor: colors.purple,
    borderRadius: dimension.border.medium,
    boxShadow: '0 4px 12px rgba(44, 31, 71, 0.32)',
  },
  tip: { position: 'absolute', bottom: -5, left: 16, width: 14, height: 14, backgroundColor: colors.purple, borderRadius: 2, transform: [{ rotate: '45deg' }] },
  sentence: { flex: 1, marginRight: dimension.horizontalSmall },
  next: { paddingVertical: 6, paddingHorizontal: dimension.verticalDefault, backgroundColor: colors.white, borderRadius: dimension.border.large },
  skip: { marginRight: -dimension.verticalDefault },
});
