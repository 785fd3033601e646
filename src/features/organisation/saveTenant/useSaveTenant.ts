import { useEffect, useRef } from 'react';
import { Keyboard, type View } from 'react-native';
import type { FormScrollHandle } from '@/component/form/FormScroll';
import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { type Country, getCountryData } from '@/core/constants/countries';
import type { BaseException } from '@/core/errors/BaseException';
import { handleError, showAlertDialog, showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { hasTaxComponent } from '@/core/format/countryFeatures';
import { getCurrentCountry } from '@/core/format/currentCountry';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { TokenManager } from '@/core/session/TokenManager';
import { OrganisationEventsAnalyticsConstants } from '../data/OrganisationEventsAnalyticsConstants';
import type { OrganisationRecord } from '../data/OrganisationRecord';
import type { TaxRegistration } from '../data/TaxRegistration';
import type { OrganisationTaxHandle } from '../tax/OrganisationTaxForm';
import { type FormState, findMissing, getDetails, getInitialState, lacksAddresses, withCountry, withEntries } from './formState';
import { SaveTenantPresenter } from './SaveTenantPresenter';

const { Name, Action } = OrganisationEventsAnalyticsConstants;
export const count = (event: keyof typeof Action) => FirebaseAnalyticsUtil.trackActionEvent(Name[event], Action[event]);
const { StartTenantSignUp, FinishTenantSignUp } = MixPanelAnalyticsConstant;

export type OrganisationForm = ReturnType<typeof useSaveTenant>;

/** The organisation form at work: what it loads, saves and deletes, and how it ends. */
export function useSaveTenant({ navigation, route: { params } }: ScreenProps<'SaveTenantScreen'>) {
  const { tenantId, isBookKeeperClient, saveTenantCallback, closeCallback } = params;
  const [state, update] = useScreenState(() => getInitialState(tenantId));
  const page = useRef<FormScrollHandle>(null);
  const taxForm = useRef<OrganisationTaxHandle>(null);
  const taxSection = useRef<View>(null);
  const isChecking = useRef(false);
  const hasEntries = useRef(false);
  /** Saves again, this time with the logo that could not be uploaded. */
  const saveWithLogo = useRef<() => void>(undefined);
  const close = useCloseScreen();

  /** What failed can be asked for again. */
  const fail = (waiting: FormState['waiting']) => (error: BaseException, retry: () => void) => {
    const repeat = () => {
      update({ waiting, retry: undefined });
      retry();
    };
    update({ waiting: undefined, retry: state.arrived ? undefined : repeat });
    handleError(error, repeat);
  };

  const end = () => {
    update({ waiting: undefined });
    MixPanelManager.shared().trackWithInfo(FinishTenantSignUp, { country: state.country, type: 'Free' });
    saveTenantCallback();
    close();
  };

  const [presenter] = usePresenter(SaveTenantPresenter, {
    showTenantDetails(stored) {
      // Loaded again after a deletion that failed: what was entered since counts more.
      if (state.arrived) return void update({ waiting: undefined });
      const { country } = update({ ...getDetails(stored), arrived: true, waiting: undefined });
      loadStates(country);
    },
    onTenantSaved() {
      FirebaseAnalyticsUtil.trackEvent(tenantId ? Name.updateOrganization : Name.createOrganization);
      // Before anything else happens: a tablet restarts the app after a save.
      if (saveWithLogo.current) showSingleActionAlertDialog(strings('logo_not_saved'), strings('logo_not_saved_message'), strings('ok'), end);
      else end();
    },
    onPartlySaved(error, leftOut, retry, goOn) {
      const what = leftOut.addresses ? (leftOut.dateFormat ? 'addresses_and_date_format_not_saved' : 'addresses_not_saved') : 'date_format_not_saved';
      showAlertDialog(strings('partly_saved'), `${strings(what)} ${error.message}`, strings('try_again'), strings('go_on_without'), retry, goOn);
    },
    onTenantDetailsFailed: fail('details'),
    onSaveFailed: (error, retry) => fail('change')(error, saveWithLogo.current ?? retry),
    showError: fail('details'),
  });

  const loadStates = (country?: Country) => {
    if (!country) return;
    void presenter.getStatesForCountry(country.code, (states) =>
      // The user may have chosen another country meanwhile.
      update((latest) => ({ states: latest.country?.code === country.code ? states : latest.states })),
    );
  };

  const change = (entries: OrganisationRecord) => {
    hasEntries.current = true;
    update((latest) => withEntries(latest, entries));
  };

  const setCountry = (country: Country) => {
    update((latest) => withCountry(latest, country));
    loadStates(country);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only what the form starts with is loaded here
  useEffect(() => {
    MixPanelManager.shared().trackWithInfo(StartTenantSignUp);
    MixPanelManager.shared().trackWithSessionTime(FinishTenantSignUp);
    // The swipe that closes a screen would pass by the question whether to save.
    navigation.getParent()?.setOptions({ gestureEnabled: false });
    const countries = getCountryData();
    if (tenantId) void presenter.getTenantDetails(tenantId);
    else
      getCurrentCountry(countries)
        .catch(() => countries[0])
        .then((country) => country && !update({}).country && setCountry(country));
  }, []);

  async function save() {
    if (isChecking.current || state.waiting) return;
    Keyboard.dismiss();
    count(tenantId ? 'editButtonTapped' : 'createButtonTapped');
    isChecking.current = true;
    const taxResult = await check().finally(() => {
      isChecking.current = false;
    });
    if (taxResult === false) return;

    const { zelkTenant, country, dateFormat } = update({});
    if (isBookKeeperClient) {
      saveTenantCallback(presenter.getRequestObject(zelkTenant, country as Country, dateFormat, taxResult));
      close();
    } else if (TokenManager.shared().isComplianceSaved())
      showSingleActionAlertDialog(strings('alert'), strings('alert_impact_existing_transaction'), strings('ok'), () => send(taxResult));
    else send(taxResult);
  }

  /** Tells what keeps the organisation from being saved, or gives its tax registration, if there is one in the country. */
  async function check(): Promise<TaxRegistration | undefined | false> {
    const refuse = (fault: FormState['fault']) => {
      update({ fault });
      page.current?.showFault(taxSection.current);
      return false as const;
    };
    const missing = findMissing(state);
    if (missing) return refuse(missing);
    if (!hasTaxComponent(state.country?.code)) return undefined;
    const taxResult = await taxForm.current?.validateAndGet();
    if (!taxResult) return refuse(undefined);
    if (!lacksAddresses(state, taxResult)) return taxResult;
    showSingleActionAlertDialog(strings('Error'), strings('billing_and_shipping_address_required'), strings('ok'));
    return refuse({ field: 'billingAddresses', text: 'billing_and_shipping_address_required' });
  }

  function send(taxResult?: TaxRegistration) {
    // Two quick taps ask twice, but must not create two organisations.
    if (update({}).waiting) return;
    update({ waiting: 'change', fault: undefined });
    sendAll(taxResult);
  }

  /** The logo goes first, since the organisation is saved with its place. */
  function sendAll(taxResult?: TaxRegistration) {
    const sendTenant = () => {
      const { zelkTenant, country, dateFormat, multiCurrencyItemSelected } = update({});
      void presenter.saveTenant(zelkTenant, country as Country, dateFormat, taxResult, multiCurrencyItemSelected);
    };
    const { localImage } = update({});
    saveWithLogo.current = undefined;
    if (!localImage) return sendTenant();
    void presenter.uploadImage(
      localImage,
      ({ data }) => {
        update(({ zelkTenant }) => ({ zelkTenant: { ...zelkTenant, logoUrl: data?.relativePath }, localImage: undefined }));
        FirebaseAnalyticsUtil.trackEvent(Name.addLogo);
        sendTenant();
      },
      () => {
        saveWithLogo.current = () => sendAll(taxResult);
        sendTenant();
      },
    );
  }

  const leave = () => {
    count('navBackButtonTapped');
    close();
    closeCallback?.();
  };

  function askAndLeave() {
    if (!state.isAddressChanged) return leave();
    showAlertDialog(strings('confirm'), strings('address_change_alert_message'), strings('yes'), strings('no'), save, leave);
  }
  // The device's back is easily touched by accident, and the form is long.
  useOwnBack(true, () => {
    if (state.waiting === 'change') return;
    if (state.isAddressChanged || !(hasEntries.current || taxForm.current?.isChanged())) return askAndLeave();
    showAlertDialog(strings('leave_without_saving'), strings('leave_without_saving_message'), strings('yes'), strings('no'), leave);
  });

  function removeTenant(password: string) {
    if (!tenantId) return;
    // The question for the password comes back when the deletion fails.
    update({ waiting: 'change' });
    void presenter.removeTenant({
      tenantId,
      password,
      onSuccess() {
        FirebaseAnalyticsUtil.trackEvent(Name.deleteOrganization);
        end();
      },
    });
  }

  return { state, update, presenter, page, taxForm, taxSection, change, setCountry, save, removeTenant, askAndLeave };
}
