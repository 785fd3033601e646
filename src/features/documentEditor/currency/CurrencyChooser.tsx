/*
 * Lets the user pick a currency from a searchable list or type a rate, and hands the result to
 * `onSetCurrency` on saving. The presenter fills `currencies`, while the code, the typed text and
 * the mark of a pick share one state, so that a pick replaces all three at once. The field shows
 * what was typed, else the form's own rate, else the listed one. It shows the worth of one unit,
 * but a rate is stored as the inverse: 80.00 in the field is 0.0125 in the record.
 */
import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { InScreenLoader } from '@/component/feedback/InScreenLoader';
import { TryAgain } from '@/component/feedback/TryAgain';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { SearchField } from '@/component/list/SearchField';
import { pageColumn } from '@/component/styles/baseStyles';
import { showMessage } from '@/core/errors/showErrors';
import { CurrencyUtils, rateText } from '@/core/format/money';
import { findRows } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import type { CurrencyConfiguration } from '@/core/session/records';
import { CurrencyPresenter } from './CurrencyPresenter';
import { CurrencyRow, relativeRateText } from './CurrencyRow';
import { RateCard } from './RateCard';

/** Asks for the currency of a record, and for its rate. */
export function CurrencyChooser({ route: { params } }: ScreenProps<'CurrencyChooser'>) {
  const close = useCloseScreen();
  const [currencies, showCurrencies] = useState<CurrencyConfiguration[]>([]);
  const [searched, search] = useState('');
  // Until a currency is picked the rate is the form's own. A list that comes late changes neither the choice nor what was typed.
  const [{ currencyCode, typed, picked }, choose] = useState<{ currencyCode?: string; typed?: string; picked?: boolean }>({
    currencyCode: params?.docCurrency,
  });
  const [, work] = usePresenter(CurrencyPresenter, { showCurrencies }, (opened) => opened.getCurrencyConfigurations());

  // Only a typed text counts, even an emptied field, since '' is not undefined. A picked row does
  // not count, and it clears what was typed before.
  useUnsaved(() => typed !== undefined);

  // Looks in the whole list and not in the rows found, so a search that hides the chosen currency
  // does not lose its rate.
  const listed = currencies.find((currency) => currency.currencyCode === currencyCode);
  // The 1 stands in while the list is pending or lacks the currency. One that is listed without a
  // rate keeps its empty value, so that the field stays blank and a save can ask for a rate.
  const listedRate = listed ? listed.currencyExchangeRate : 1;
  const listedAmount = relativeRateText(listedRate);
  // Any pick switches the form's rate off, even a pick of the same currency. A missing rate or one
  // of 0 falls through to the listed amount.
  const ownRate = !picked && params?.exchangeRate;
  // Saved untouched, it leaves the record at the rate that it was stored with.
  const save = useSingleTap(() => {
    // Without a text this is NaN, and for '' or '0.00' it is 0, so each of them falls through to
    // the cases for a picked row. A typed '0.5' goes out as amount '0.5' with rate 2, whether or
    // not a row was picked. A picked currency without a rate is refused, and the return keeps the
    // screen open; with `codeOnly` it passes with an empty amount.
    const typedRate = Number(typed);
    if (typed && typedRate) params?.onSetCurrency({ currencyCode, currencyAmount: typed, exchangeRate: 1 / typedRate });
    else if (picked && !listedRate && !params?.codeOnly) return showMessage(strings('msg_enter_exchange_rate'));
    else if (picked) params?.onSetCurrency({ currencyCode, currencyAmount: listedAmount, exchangeRate: listedRate });
    close();
  });

  // Seen when there are no rows and nothing is loading. The second text also answers a search
  // without a match.
  const nothing = work.retry ? <TryAgain message={strings('not_loaded')} onPress={work.retry} /> : <EmptyView message={strings('no_records_found')} />;

  return (
    <ScreenFrame title={strings('set_currency')} rightButtonTextName={strings('save')} onRightButtonClick={save}>
      <SearchField value={searched} onChange={search} placeholder={strings('search')} aboveRows />
      <RateCard
        currencyCode={currencyCode}
        amount={typed ?? (ownRate ? rateText(CurrencyUtils.rateInField(ownRate)) : listedAmount)}
        onChange={(text) => choose({ currencyCode, picked, typed: text })}
      />
      <FlatList
        data={findRows(currencies, searched, (currency) => [currency.currencyCode, currency.currencyName])}
        extraData={currencyCode}
        keyExtractor={(currency) => currency.currencyCode}
        renderItem={({ item }) => (
          <CurrencyRow currency={item} chosen={item.currencyCode === currencyCode} onPress={() => choose({ currencyCode: item.currencyCode, picked: true })} />
        )}
        ListEmptyComponent={work.loading ? <InScreenLoader /> : nothing}
        initialNumToRender={20}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.rows}
        testID="currencyChooserList"
      />
    </ScreenFrame>
  );
}

/**
 * `flexGrow` lets the content fill the list's height even when there are few rows or none.
 */
const styles = StyleSheet.create({
  rows: { ...pageColumn, flexGrow: 1 },
});
