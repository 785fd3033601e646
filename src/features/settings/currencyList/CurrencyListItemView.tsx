/*
 * Draws one currency of the list in one of three manners, depending on what a tap does: pick it,
 * tick it, or open its rate. The row holds no state and reports taps to its parent, which decides
 * what is selected.
 */
import { View } from 'react-native';
import { CheckCircle } from '@/component/form/CheckCircle';
import { ChoiceMark } from '@/component/form/ChoiceMark';
import { ListRow } from '@/component/list/ListRow';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { getDisplayDate } from '@/core/format/dates';
import { CurrencyUtils } from '@/core/format/money';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { nameOfCode } from '../data/codeNames';
import { settingsStyles } from '../settingsStyles';
import type { CurrencyListMode, ListedCurrency } from './currencyListModes';

interface CurrencyListItemViewProps {
  currency: ListedCurrency;
  tap: CurrencyListMode['tap'];
  selected: boolean;
  /**
   * For a tap on the row itself, whatever the manner.
   */
  onPress(): void;
  /**
   * Used only with openRate, where the check box is a target of its own beside the row.
   */
  onToggle(): void;
}

export function CurrencyListItemView({ currency, tap, selected, onPress, onToggle }: CurrencyListItemViewProps) {
  // A rate of 0 counts as none, so the second line then shows the code with its symbol instead of
  // "1 USD = ...".
  const { currencyCode, currencySymbol, currencyExchangeRate, exchangeRateDate, currencyStatus } = currency;
  // Also the spoken label of the check box, so it falls back to the code and is not left empty.
  const currencyName = currency.currencyName ?? currencyCode;
  // With tick the whole row acts as the check box, so it carries the role and the checked state
  // itself.
  const roles = {
    pick: {},
    tick: { role: 'checkbox', 'aria-checked': selected, 'aria-label': currencyName },
    // A button would hide the check box within it from screen readers.
    openRate: { role: 'listitem', accessible: false },
  } as const;

  return (
    <ListRow {...roles[tap]} onPress={onPress} testID={`currency_${currencyCode}`}>
      {tap === 'tick' && <ChoiceMark shape="circle" chosen={selected} />}
      {tap === 'openRate' && <CheckCircle label={currencyName} checked={selected} onPress={onToggle} testID={`currencyCheck_${currencyCode}`} />}
      <View style={settingsStyles.texts}>
        <AppText kind={tap === 'openRate' ? 'record' : 'choice'} numberOfLines={2}>
          {currencyName}
        </AppText>
        <AppText kind="detail" tone="secondary">
          {currencyExchangeRate
            ? `1 ${currencyCode} = ${withOwnPoint(CurrencyUtils.rateOnScreen(currencyExchangeRate))}`
            : `${currencyCode} (${currencySymbol ?? currencyCode})`}
        </AppText>
      </View>
      {tap !== 'pick' && !!currencyStatus && (
        <View style={settingsStyles.aside}>
          {!!exchangeRateDate && (
            <AppText kind="caption" tone="secondary">
              {getDisplayDate(exchangeRateDate)}
            </AppText>
          )}
          <Chip text={nameOfCode(currencyStatus)} colour={currencyStatus === 'INACTIVE' ? 'red' : 'blue'} />
        </View>
      )}
    </ListRow>
  );
}
