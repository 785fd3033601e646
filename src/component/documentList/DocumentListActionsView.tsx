/*
 * Lays out up to three buttons in a row above a list and passes taps on to the caller's actions.
 * What is chosen lives with the caller; the bar only shows the titles and the active state it is
 * given. With children the bar is handed to `PanelBelow`, which gets them as its content;
 * otherwise the bar stands alone.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { PanelBelow } from '@/component/frame/PanelBelow';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';

interface ActionsProps {
  /**
   * Without it the left slot stays empty, whatever the title.
   */
  leftAction?(): void;
  /** A single blank hides the button. */
  leftActionTitle?: string;
  /**
   * The button needs this and a title that isn't empty; if either is missing, the whole middle
   * slot is left out.
   */
  centerAction?(): void;
  centerActionTitle?: string;
  /**
   * Swaps the filter icon, colours icon and title, and sets `aria-selected`.
   */
  isCenterActionActive?: boolean;
  /**
   * The date button is drawn even without it, and a tap then does nothing.
   */
  rightAction?(): void;
  rightActionTitle?: string;
  /** Goes before the test ids "leftAction", "centerAction" and "rightAction". */
  testIdPrefix?: string;
  /** What the choices are about. The bar then continues the title bar, and the screen's white panel begins below it. */
  children?: ReactNode;
}

/** The bar above a list: sort, filter and date range. */
export function DocumentListActionsView(props: ActionsProps) {
  const {
    leftAction,
    leftActionTitle,
    centerAction,
    centerActionTitle,
    isCenterActionActive,
    rightAction,
    rightActionTitle,
    testIdPrefix = '',
    children,
  } = props;
  // The left and right slots are there even when a button is missing. Each grows, so an empty left
  // slot still holds its share of the spare width and the middle button isn't drawn to the left
  // edge.
  const bar = (
    <View style={styles.bar}>
      <View style={styles.slot}>
        {leftAction && leftActionTitle !== ' ' && (
          <Touchable style={styles.button} onPress={() => leftAction()} testID={`${testIdPrefix}leftAction`}>
            <Title text={leftActionTitle} />
            {!!leftActionTitle && <Icon name="keyboard-arrow-down" size={20} />}
          </Touchable>
        )}
      </View>
      {centerAction && !!centerActionTitle && (
        <View style={[styles.slot, styles.centre]}>
          <Touchable style={styles.button} onPress={() => centerAction()} aria-selected={!!isCenterActionActive} testID={`${testIdPrefix}centerAction`}>
            <Title text={centerActionTitle} active={isCenterActionActive} />
            <Icon
              name={isCenterActionActive ? 'filter-alt' : 'filter-list'}
              size={18}
              color={isCenterActionActive ? ApplicationTheme.highlighted : undefined}
            />
          </Touchable>
        </View>
      )}
      <View style={[styles.slot, styles.end]}>
        <Touchable style={styles.button} onPress={() => rightAction?.()} testID={`${testIdPrefix}rightAction`}>
          <Icon name="date-range" size={18} />
          <Title text={rightActionTitle} />
        </Touchable>
      </View>
    </View>
  );
  // Null or undefined children also give the bare bar, without a panel.
  return children ? <PanelBelow bar={bar}>{children}</PanelBelow> : bar;
}

/**
 * At most two lines; a longer text is cut off there.
 */
const Title = ({ text, active }: { text?: string; active?: boolean }) => (
  <AppText kind="detail" tone={active ? 'link' : 'primary'} numberOfLines={2} style={styles.title}>
    {text}
  </AppText>
);

/**
 * `flexShrink` is set on slot, button and title alike, because a long title can wrap only if every
 * level around it may become narrower. The minimum of 44 by 44 keeps a button with a short title
 * easy to hit.
 */
const styles = StyleSheet.create({
  bar: { ...pageColumn, flexDirection: 'row', paddingHorizontal: dimension.verticalDefault },
  /** A long word takes room from its neighbours. */
  slot: { flexGrow: 1, flexShrink: 1, flexDirection: 'row' },
  centre: { justifyContent: 'center' },
  end: { justifyContent: 'flex-end' },
  button: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalExtraSmall, minWidth: 44, minHeight: 44 },
  title: { flexShrink: 1 },
});
