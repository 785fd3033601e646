/*
 * Draws groups of app tiles on one card, each under its own title and subtitle. The card keeps no
 * state: the caller decides which tiles are passed and whether the card counts as expanded, and
 * hears of taps through the callbacks. A guideline step changes the background and adds its
 * tooltip inside the card.
 */
import { Fragment } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { AppText } from '@/component/text/AppText';
import { strings, type TextKey } from '@/core/localisation/strings';
import { getTestProps } from '@/core/screen/testProps';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { AppItem } from '../data/records';
import { AppGridItem } from './AppGridItem';
import { GuidelineTooltip } from './GuidelineTooltip';
import type { GuidelineStep } from './useGuideline';

/**
 * The texts are given as keys and looked up while rendering. The title also serves as the React
 * key, so groups on one card need different titles.
 */
export interface TileGroup {
  title: TextKey;
  subtitle: TextKey;
  tiles: AppItem[];
}

interface AppsCardProps {
  name: string;
  /**
   * Drawn as they come: a group without tiles would still show its headings, so leave such groups
   * out beforehand.
   */
  groups: TileGroup[];
  /** Left out when the card has nothing more to show. */
  isExpanded?: boolean;
  /** While the guideline is at this card. */
  guideline?: GuidelineStep;
  onToggle(): void;
  onItemClick(item: AppItem): void;
}

/** Apps that belong together. */
export function AppsCard({ name, groups, isExpanded, guideline, onToggle, onItemClick }: AppsCardProps) {
  // Four cells of AppGridItem leave 0.2 / 4.2 of the room, which is 1/42 for each side. With 378
  // that is 9, less 0.5: the padding takes 17, and 361 remain for tiles of 360. The spare 1 keeps
  // rounding from pushing the fourth tile down.
  const { width } = useWindowDimensions();
  // The checks compare with undefined because false means collapsed and still needs the toggle.
  return (
    <View style={[styles.card, isExpanded !== undefined && styles.withToggle, guideline && styles.highlighted]} {...getTestProps(`appsCard_${name}`)}>
      {groups.map(({ title, subtitle, tiles }) => (
        <Fragment key={title}>
          <AppText kind="heading" style={styles.title} role="heading">
            {strings(title)}
          </AppText>
          <AppText kind="caption" tone="secondary" style={styles.subtitle}>
            {strings(subtitle)}
          </AppText>
          {/* Rows of four, with what they leave free at both sides. */}
          <View style={[styles.tiles, { paddingHorizontal: (width - 2 * dimension.horizontalSmall) / 42 - 0.5 }]}>
            {tiles.map((item) => (
              <AppGridItem key={item.id} item={item} onPress={onItemClick} />
            ))}
          </View>
        </Fragment>
      ))}
      {guideline && <GuidelineTooltip {...guideline} />}
      {isExpanded !== undefined && (
        <IconButton
          name={isExpanded ? 'keyboard-arrow-up' : 'keyboard-arrow-down'}
          size={24}
          color={colors.purple}
          label={strings(isExpanded ? 'show_less' : 'show_more')}
          onPress={onToggle}
          hitSlop={8}
          style={styles.toggle}
          testID={`appsCardExpand_${name}`}
        />
      )}
    </View>
  );
}

/**
 * Half of the toggle hangs below the card. At 30 it sticks out by 15, and withToggle adds 15 of
 * margin for the next card and 15 of padding for the tiles.
 */
const toggleSize = 30;

/**
 * Later entries of the style array win, so withToggle and highlighted replace the padding and
 * background set by card.
 */
const styles = StyleSheet.create({
  card: {
    marginTop: dimension.verticalDefault,
    marginHorizontal: dimension.horizontalSmall,
    paddingBottom: dimension.verticalSmall,
    backgroundColor: ApplicationTheme.primary,
    borderRadius: dimension.border.large,
  },
  highlighted: { backgroundColor: colors.demoText },
  withToggle: { marginBottom: toggleSize / 2, paddingBottom: toggleSize / 2 },
  title: { marginTop: dimension.verticalLarge, marginHorizontal: dimension.horizontalDefault },
  subtitle: { marginTop: 2, marginBottom: dimension.verticalSmall, marginHorizontal: dimension.horizontalDefault },
  tiles: { flexDirection: 'row', flexWrap: 'wrap' },
  toggle: {
    position: 'absolute',
    bottom: -toggleSize / 2,
    alignSelf: 'center',
    minWidth: toggleSize,
    width: toggleSize,
    minHeight: toggleSize,
    height: toggleSize,
    backgroundColor: ApplicationTheme.primary,
    borderWidth: 1,
    borderColor: colors.navigationColor,
    borderRadius: toggleSize / 2,
    boxShadow: '0 2px 6px rgba(44, 31, 71, 0.16)',
  },
});
