/*
 * Draws the top of a deal's screen from the deal alone and reports taps through its props,
 * changing nothing itself. Whether the status matches an entry of the outcomes table decides both
 * rows: a closed deal gets a badge and a plain stage, an open one gets buttons and a stage that
 * can be tapped.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { convertCurrencyWithSymbol, currencyCodeToSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { DealStatus, getDealStatusEnum } from '../data/common';
import type { Deal } from '../data/records';

interface DealHeadProps {
  deal: Deal;
  onWon(): void;
  onLost(): void;
  onStage(): void;
}

/**
 * Exported so that the details tab writes the value just as the head does.
 */
export const valueOfDeal = ({ amount, currency_code }: Deal) => convertCurrencyWithSymbol(amount, currencyCodeToSymbol(currency_code));

/**
 * One table for badge and buttons. action is the name of the prop to call, so props[action] leads
 * a tap on "Deal Won" to onWon. The const assertion keeps these names as literal types, which that
 * lookup needs.
 */
const outcomes = [
  { status: DealStatus.WON, text: 'Deal Won', icon: 'thumb-up', colour: '#3CD278', action: 'onWon' },
  { status: DealStatus.LOST, text: 'Deal Lost', icon: 'thumb-down', colour: '#F0323C', action: 'onLost' },
] as const;

/** Name, outcome, value and stage. Only an open deal can be won, lost or moved. */
export function DealHead(props: DealHeadProps) {
  const { deal, onStage } = props;
  // A deal with DealStatus.WON finds the first entry and shows its text on its colour. A status
  // that matches neither leaves this undefined, and both buttons appear.
  const outcome = outcomes.find(({ status }) => status === getDealStatusEnum(deal.status));
  // Made once, as it stands either by itself or inside the touchable that opens the stage picker.
  const stageName = (
    <AppText kind="label" numberOfLines={1} style={styles.shrinking} testID="dealStage">
      {deal.stage?.name}
    </AppText>
  );
  return (
    <View style={styles.head}>
      <AppText kind="title" role="heading">
        {deal.name}
      </AppText>
      <View style={styles.line}>
        {outcome ? (
          <AppText kind="label" tone="inverse" style={[styles.badge, { backgroundColor: outcome.colour }]} testID="dealOutcome">
            {strings(outcome.text)}
          </AppText>
        ) : (
          outcomes.map(({ text, icon, colour, action }) => (
            <Touchable key={text} onPress={props[action]} style={[styles.button, { borderColor: colour }]}>
              <Icon name={icon} size={18} color={colour} />
              <AppText kind="label">{strings(text)}</AppText>
            </Touchable>
          ))
        )}
      </View>
      <View style={styles.line}>
        <View style={styles.value}>
          <AppText kind="caption" tone="secondary">
            {strings('deal_value')}
          </AppText>
          <AppText kind="headline">{valueOfDeal(deal)}</AppText>
        </View>
        {outcome ? (
          stageName
        ) : (
          <Touchable onPress={onStage} style={[styles.stage, styles.shrinking]}>
            {stageName}
            <Icon name="arrow-drop-down" />
          </Touchable>
        )}
      </View>
    </View>
  );
}

/**
 * Both rows share line. The value grows and the stage may shrink, so a long stage name is cut to
 * its one line instead of pushing the value out. The badge hides its overflow so that the
 * background follows the rounded corners.
 */
const styles = StyleSheet.create({
  head: { gap: dimension.verticalDefault, padding: dimension.horizontalDefault, paddingBottom: dimension.verticalSmall },
  line: { flexDirection: 'row', alignItems: 'center', gap: dimension.verticalDefault },
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 44,
    borderWidth: 1.5,
    borderRadius: dimension.border.medium,
  },
  badge: { overflow: 'hidden', paddingVertical: 6, paddingHorizontal: 12, borderRadius: dimension.border.normal },
  value: { flexGrow: 1 },
  stage: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingLeft: 12,
    paddingRight: 4,
    borderRadius: dimension.border.medium,
    backgroundColor: colors.surface,
  },
  shrinking: { flexShrink: 1 },
});
