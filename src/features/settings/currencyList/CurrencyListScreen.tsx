import { useEffect } from 'react';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { SearchableList } from '@/component/list/SearchableList';
import { handleError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { useSingleTap } from '@/core/screen/useSingleTap';
import type { CurrencyEntry } from '../data/CurrencyApiClient';
import { CurrencyListItemView } from './CurrencyListItemView';
import { CurrencyListPresenter } from './CurrencyListPresenter';

/** Picks the currencies that an organisation is to work in, out of all there are. */
export function CurrencyListScreen({ route: { params } }: ScreenProps<'CurrencyListScreen'>) {
  const [{ currencies, selected, searchText, loading }, update] = useScreenState(() => ({
    currencies: [] as CurrencyEntry[],
    /** Codes, in the order in which they were chosen. */
    selected: [] as string[],
    searchText: '',
    loading: true,
  }));
  const close = useCloseScreen();
  const [presenter] = usePresenter(CurrencyListPresenter, {
    showCurrencies(loaded) {
      const codes = loaded.map(({ currencyCode }) => currencyCode);
      update({ currencies: loaded, selected: codes.filter((code) => params.selectedItems.includes(code)), loading: false });
    },
    showError(error, retry) {
      update({ loading: false });
      handleError(error, () => {
        update({ loading: true });
        retry();
      });
    },
  });
  useEffect(() => void presenter.getCountrySymbols(), [presenter]);

  const searched = searchText.toLowerCase();
  const found = currencies.filter(({ currencyName, currencyCode }) => [currencyName ?? '', currencyCode].some((text) => text.toLowerCase().includes(searched)));
  const toggle = (code: string) =>
    update((latest) => ({ selected: latest.selected.includes(code) ? latest.selected.filter((other) => other !== code) : [...latest.selected, code] }));

  const finish = useSingleTap(() => {
    params.callbackData(selected);
    close();
  });

  return (
    <ScreenFrame title={strings('currency')} onBack={close} rightButtonIconName="check" onRightButtonClick={finish} loading={loading}>
      <SearchableList
        searchText={searchText}
        onSearch={(text) => update({ searchText: text })}
        data={found}
        extraData={selected}
        keyExtractor={({ currencyCode }) => currencyCode}
        renderItem={({ item }) => (
          <CurrencyListItemView currency={item} selected={selected.includes(item.currencyCode)} onPress={() => toggle(item.currencyCode)} />
        )}
        waiting={loading}
        testID="currencies"
      />
    </ScreenFrame>
  );
}
