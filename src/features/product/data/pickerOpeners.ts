/*
 * Builds the navigation actions that open the pickers of the product form. `navigateSearchScreen`
 * looks up the settings of a picker in `searches` by its type and pushes them to the shared search
 * screen together with the callback; the other two openers push screens of their own. Nothing
 * opens until the caller dispatches the action.
 */
import { StackActions } from '@react-navigation/native';
import { AppModules } from '@/core/constants/AppModules';
import { strings, type TextKey } from '@/core/localisation/strings';
import { getAccountGroupBaseUrl } from './accountGroups';
import { HSNSACType, TariffServiceType } from './productEnums';
import { getTaxExemptionReasonType } from './productTaxes';

// Each of these answers an action for `navigation.dispatch`.

type Callback = (chosen: never) => void;
type Options = { isGoods?: boolean } | null;

const onDevice = (placeholder: TextKey) => ({ searchPlaceHolder: strings(placeholder), localFilterOnly: true, useSectionList: false });
/**
 * `useSectionList` has to follow the spread, which would otherwise set it back to false.
 */
const accounts = () => ({ ...onDevice('Search Accounts'), useSectionList: true, url: getAccountGroupBaseUrl() });

function codes(filterType: string, placeholder: TextKey, noData: TextKey) {
  return { searchPlaceHolder: strings(placeholder), localFilterOnly: false, useSectionList: false, noDataText: strings(noData), filterType };
}

/**
 * The entries are functions, so the texts and the tax exemption type are worked out when a picker
 * is opened, not when the module loads.
 */
const searches: Record<string, (asked: { data: unknown; isGoods?: boolean }) => object> = {
  [AppModules.Accounts]: accounts,
  [AppModules.AccountByGroups]: ({ data }) => ({ ...accounts(), data }),
  // This `type` replaces the one that was asked for, as the settings are spread last in
  // `navigateSearchScreen`.
  [AppModules.ProductExemptionReason]: () => ({ ...onDevice('exemption_reason'), type: getTaxExemptionReasonType() }),
  [AppModules.ProductUOM]: () => onDevice('msg_unit_name'),
  [AppModules.ContactPaymentTerms]: () => onDevice('payment_terms'),
  [AppModules.ProductWHTID]: () => onDevice('wht_type'),
  // Without `isGoods` the product counts as a service and SAC codes are offered.
  [AppModules.ProductHsnSacCodes]: ({ isGoods }) =>
    isGoods ? codes(HSNSACType.HSN, 'msg_hsn_code', 'msg_hsn_details') : codes(HSNSACType.SAC, 'msg_sac_code', 'msg_sac_details'),
  [AppModules.ProductTariffServiceCodes]: ({ isGoods }) =>
    isGoods
      ? codes(TariffServiceType.TARIFF, 'msg_tariff_code', 'msg_tariff_details')
      : codes(TariffServiceType.SERVICE, 'msg_service_code', 'msg_service_details'),
};

/** `data` names the groups of `AccountByGroups`. */
export function navigateSearchScreen(type: string, callback: Callback, data?: unknown, options?: Options) {
  // A type that isn't in `searches` gives undefined, and the screen is then pushed without
  // parameters, so without the callback too.
  const search = searches[type]?.({ data, isGoods: options?.isGoods });
  return StackActions.push('SearchItemScreen', search && { type, displayAddOption: false, callback, ...search });
}

export function navigateToHsnSacCodesListScreen(_type: unknown, callback: Callback, options?: Options) {
  return StackActions.push('HsnSacCodesListScreen', { filterType: options?.isGoods ? HSNSACType.HSN : HSNSACType.SAC, callback });
}

export function navigateToQUCListScreen(_type: unknown, callback: Callback) {
  return StackActions.push('UQCCodeListSelection', { callback });
}
