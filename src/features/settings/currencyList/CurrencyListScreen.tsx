/*
 * Shows currencies in the mode given by the route, which decides where the rows come from, what a
 * tap does and which button the header has. The ticks live here as codes, while the presenter
 * loads the rows and sends the changes. Whatever needs whole currencies looks the codes up in the
 * latest answer, so a reload brings fresh data without touching the ticks.
 */
import { useEffect, useState } from 'react';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListSearchField } from '@/component/list/ListSearchField';
import { RecordList } from '@/component/list/RecordList';
import { isMultiCurrencyEnabled } from '@/core/format/money';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useSingleTap } from '@/core/screen/useSingleTap';
import type { AutoFX } from '../data/CurrencyApiClient';
import { CurrencyListSelectionType } from '../data/CurrencyListSelectionType';
import { AutomaticUpdateRows } from './AutomaticUpdateRows';
import { CurrencyListItemView } from './CurrencyListItemView';
import { CurrencyListPresenter, type CurrencyListView } from './CurrencyListPresenter';
import { currencyListModes, type ListedCurrency } from './currencyListModes';

const { SINGLE_SELECTION, MULTI_SELECTION, MULTI_SELECTION_NOCALLBACK } = CurrencyListSelectionType;

/**
 * Keyed by the present status but showing what the button will do: inactive currencies get the
 * tick that activates them.
 */
const statusIcons = { INACTIVE: 'check', ACTIVE: 'block' } as const;

/** Picks one of the organisation's currencies, picks several of all there are, or manages the organisation's. */
export function CurrencyListScreen({ navigation, route: { params } }: ScreenProps<'CurrencyListScreen'>) {
  // An unknown type falls back to managing the organisation's currencies.
  const mode = currencyListModes[params.isCallbackType] ?? currencyListModes[MULTI_SELECTION_NOCALLBACK];
  const close = useCloseScreen();
  /** Codes in the order in which they were ticked; absent until the user ticks one. */
  const [ticked, setTicked] = useState<string[]>();
  const [autoFX, showAutoFX] = useState<AutoFX>();
  const list = usePagedList(
    { create: (view: CurrencyListView) => new CurrencyListPresenter(view, mode) },
    { search: '' },
    { showAutoFX, onStatusChanged: () => setTicked([]) },
  );
  const { presenter } = list;

  // Without multiple currencies there is no rate to open, so a tap on the row ticks it instead.
  const tap = mode.tap === 'openRate' && !isMultiCurrencyEnabled() ? 'tick' : mode.tap;
  const hasAutomaticUpdate = mode.hasAutomaticUpdate && isMultiCurrencyEnabled();
  useEffect(() => {
    if (hasAutomaticUpdate) presenter.getAutoFX();
  }, [hasAutomaticUpdate, presenter]);

  // The rows before the search narrows them, so ticked currencies that are out of sight still
  // count.
  const all = list.answer?.content ?? [];
  const given = params.isCallbackType === MULTI_SELECTION ? params.selectedItems : [];
  // Until the first tap the ticks come from the caller, less any code that the list doesn't know.
  // Given USD, ZZZ and ALL, the codes are USD and ALL in the list's order; ticking AFN and
  // unticking ALL leaves USD, AFN. An empty array in ticked is different from undefined: it means
  // that nothing is ticked.
  const codes = ticked ?? all.map(({ currencyCode }) => currencyCode).filter((code) => given.includes(code));
  // Keeps the order of the ticks, and drops a code whose row is no longer there.
  const selection = codes.flatMap((code) => all.find(({ currencyCode }) => currencyCode === code) ?? []);
  // The first one speaks for all, since toggle lets in only currencies of the same status.
  const status = selection[0]?.currencyStatus;

  /** A selection never mixes active and inactive currencies. */
  const toggle = ({ currencyCode, currencyStatus }: ListedCurrency) => {
    // Unticking works in any case; a currency of another status is ignored until the selection is
    // empty.
    if (codes.includes(currencyCode)) setTicked(codes.filter((code) => code !== currencyCode));
    else if (!selection.length || currencyStatus === status) setTicked([...codes, currencyCode]);
  };

  const open = useSingleTap((currency: ListedCurrency) => {
    // A row without a rate gets 0, so the receiver has a number to work with; the row's own rate
    // wins.
    const currencyData = { currencyExchangeRate: 0, ...currency };
    if (params.isCallbackType !== SINGLE_SELECTION) {
      // Renews just this currency's row after its rate was edited, so the ticks and the rest of
      // the list stay.
      const callback = () => list.renew(({ currencyCode }) => currencyCode === currency.currencyCode);
      return navigation.push('ExchangeRateScreen', { currencyData, callback });
    }
    params.callbackData(currencyData);
    close();
  });

  const handBack = useSingleTap(() => {
    // Without the list nothing is ticked, and handing that back would drop what was chosen before.
    if (params.isCallbackType === MULTI_SELECTION && list.answer) params.callbackData(codes);
    close();
  });

  // With nothing ticked there is no status and so no icon, and the header shows no button for
  // changing it.
  const rightButtons = {
    handBack: { rightButtonIconName: 'check', onRightButtonClick: handBack },
    changeStatus: {
      rightButtonIconName: status && statusIcons[status],
      rightButtonLabel: strings(status === 'ACTIVE' ? 'deactivate' : 'activate'),
      onRightButtonClick: () => presenter.updateAllCurrencyStatus(selection),
    },
  } as const;

  return (
    <ScreenFrame title={strings('currency')} work={list.work} {...(mode.rightButton && rightButtons[mode.rightButton])}>
      <ListSearchField list={list} aboveRows />
      {hasAutomaticUpdate && <AutomaticUpdateRows setting={autoFX} onChange={(setting) => presenter.updateAutoFX(setting)} />}
      <RecordList
        list={list}
        keyOf={({ currencyCode }) => currencyCode}
        row={(currency) => (
          <CurrencyListItemView
            currency={currency}
            tap={tap}
            selected={codes.includes(currency.currencyCode)}
            onPress={() => (tap === 'tick' ? toggle(currency) : open(currency))}
            onToggle={() => toggle(currency)}
          />
        )}
        testID="currencies"
      />
    </ScreenFrame>
  );
}
