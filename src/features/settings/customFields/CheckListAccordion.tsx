/*
 * Draws one foldable group of check boxes for the modules of a custom field. The rows belong to
 * the caller: a tap builds a replacement row and hands it up, and the tick moves only once the
 * caller passes new data down. The component itself keeps nothing but whether the group is
 * unfolded, so folding never touches the ticks.
 */
import { useState } from 'react';
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { TickRow } from '@/component/form/TickRow';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { nameOfCode } from '../data/codeNames';
import type { ModuleRow } from './fieldDraft';

interface CheckListAccordionProps {
  title: string;
  data: ModuleRow[];
  /** Gets the row as it is after the tap. */
  onItemChange(row: ModuleRow): void;
}

/** A group of check boxes that unfolds. Folded, it names those that are ticked. */
export function CheckListAccordion({ title, data, onItemChange }: CheckListAccordionProps) {
  const [expanded, setExpanded] = useState(false);
  // Worked out from the data on every render, so the folded summary can't lag behind the ticks.
  // With the first and third of three rows ticked, it holds those two names, in the order of the
  // data.
  const ticked = data.filter(({ value }) => value).map(({ key }) => nameOfCode(key));
  const toggle = () => {
    // Has to come before the state changes, as it animates the next layout, which is the one that
    // folding causes.
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setExpanded(!expanded);
  };

  return (
    <>
      <Touchable aria-label={title} aria-expanded={expanded} onPress={toggle} style={styles.head} testID={`moduleGroup_${title}`}>
        <AppText kind="heading">{title}</AppText>
        <AppText kind="detail" tone="secondary" numberOfLines={1} style={styles.ticked}>
          {expanded ? '' : ticked.join(', ')}
        </AppText>
        <Icon name={expanded ? 'expand-less' : 'expand-more'} color={expanded ? ApplicationTheme.secondary : ApplicationTheme.grey} />
      </Touchable>
      {expanded &&
        data.map(({ key, value }) => (
          <View key={key}>
            <AppDivider />
            <TickRow text={nameOfCode(key)} ticked={value} onChange={(wanted) => onItemChange({ key, value: wanted })} />
          </View>
        ))}
      <AppDivider />
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, minHeight: 52 },
  ticked: { flex: 1, textAlign: 'right' },
});
