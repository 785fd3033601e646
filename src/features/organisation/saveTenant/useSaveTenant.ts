/*
 * Runs the organisation form from its first values to the end of the screen. The form starts with
 * what the session holds, or with defaults, and the presenter's callbacks then put loaded details,
 * states and the logo's address into it. Saving passes the form's checks first and then goes one
 * of two ways: through the presenter to the server, or, for a bookkeeper's client, back to the
 * calling screen as a finished request. Two dialogs below ask the user what to do when some of the
 * data can't go along or was not saved.
 */
import { useEffect } from 'react';
import { required, section, useForm } from '@/component/form/useForm';
import { MixPanelAnalyticsConstant } from '@/core/analytics/events';
import { FirebaseAnalyticsUtil, tapsOf } from '@/core/analytics/FirebaseAnalyticsUtil';
import { MixPanelManager } from '@/core/analytics/MixPanelManager';
import { type Country, getCountryData } from '@/core/constants/countries';
import type { BaseException } from '@/core/errors/BaseException';
import { showAlertDialog, showMessage, showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { getCurrentCountry } from '@/core/format/currentCountry';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { TokenManager } from '@/core/session/TokenManager';
import { OrganisationEventsAnalyticsConstants } from '../data/OrganisationEventsAnalyticsConstants';
import type { TaxRegistration } from '../data/TaxRegistration';
import { type FormState, getDetails, getInitialValues, hasBooks, lacksAddresses, type OrganisationValues, withCountry } from './formState';
import { type LeftOut, SaveTenantPresenter } from './SaveTenantPresenter';

const { Name } = OrganisationEventsAnalyticsConstants;
export const count = tapsOf(OrganisationEventsAnalyticsConstants);
const { StartTenantSignUp, FinishTenantSignUp } = MixPanelAnalyticsConstant;

export type OrganisationForm = ReturnType<typeof useSaveTenant>;

/** The organisation form at work: what it loads, saves and deletes, and how it ends. */
export function useSaveTenant({ route: { params } }: ScreenProps<'SaveTenantScreen'>) {
  const { tenantId, isBookKeeperClient, saveTenantCallback, closeCallback } = params;
  const close = useCloseScreen();
  // A new organisation has nothing to wait for, so it has arrived from the start. A stored one
  // arrives in showTenantDetails, even if the session already filled in some of its values.
  const [state, update] = useScreenState<FormState>(() => ({ arrived: !tenantId, isAddressChanged: false, showPasswordPopup: false }));

  const form = useForm({
    start: () => getInitialValues(tenantId),
    faults: 'first',
    checks: {
      name: required(strings('please_enter_tenant_name')),
      chosenCountry: required(strings('please_select_country')),
      financialStartDate: required(strings('please_select_financial_start_date')),
      bookBeginningStartDate: required(strings('please_select_book_beginning_date')),
      // The tax section is placed before this check, which needs its values: where addresses are
      // asked of registered organisations, only gstRegistered === false lifts the demand, and
      // undefined counts as registered. Without tax values there is no verdict here.
      billingAddresses: (_, values, { tax }) => tax && lacksAddresses(values, tax) && strings('billing_and_shipping_address_required'),
    },
    sections: { tax: section<TaxRegistration>({ before: 'billingAddresses' }) },
    // Faults of the other fields open no dialog here; the one about addresses does.
    onRefused: ({ billingAddresses }) => billingAddresses && showSingleActionAlertDialog(strings('Error'), billingAddresses, strings('ok')),
  });

  // Runs after a save, after the message about a logo that was not saved, and after a deletion.
  // The country is taken from form.latest(), since this is called long after the render that
  // created it.
  const end = () => {
    MixPanelManager.shared().trackWithInfo(FinishTenantSignUp, { country: form.latest().chosenCountry, type: 'Free' });
    saveTenantCallback();
    close();
  };

  const [presenter, work] = usePresenter(
    SaveTenantPresenter,
    {
      showTenantDetails(stored) {
        // Loaded again after a deletion that failed: what was entered since counts more.
        if (state.arrived) return;
        form.reset(getDetails(stored));
        // Both are set in one update. Once arrived is true, the effect below sees the country and
        // asks for its states.
        update({ arrived: true, hasBooks: hasBooks(stored) });
      },
      showStates: (states) => update({ states }),
      onLogoUploaded(logoUrl) {
        // send hands localImage to the presenter, so clearing it here keeps a repeated save from
        // carrying a picture that is uploaded already.
        form.change({ logoUrl, localImage: undefined });
        FirebaseAnalyticsUtil.trackEvent(Name.addLogo);
      },
      onTenantSaved(withoutLogo) {
        FirebaseAnalyticsUtil.trackEvent(tenantId ? Name.updateOrganization : Name.createOrganization);
        // Before anything else happens: a tablet restarts the app after a save.
        if (withoutLogo) showSingleActionAlertDialog(strings('logo_not_saved'), strings('logo_not_saved_message'), strings('ok'), end);
        else end();
      },
      onTenantRemoved() {
        FirebaseAnalyticsUtil.trackEvent(Name.deleteOrganization);
        end();
      },
      onPartlySaved: askToSaveRest,
    },
    (opened) => {
      MixPanelManager.shared().trackWithInfo(StartTenantSignUp);
      MixPanelManager.shared().trackWithSessionTime(FinishTenantSignUp);
      // A stored organisation brings its own country, so the guess below is left to new ones.
      if (tenantId) return opened.getTenantDetails(tenantId);
      const countries = getCountryData();
      // The country is found while the user may already be typing, so it is filled in against the
      // latest values and gives way to a country chosen meanwhile. If finding it fails, the first
      // of the list is taken; with an empty list nothing is filled in.
      void getCurrentCountry(countries)
        .catch(() => countries[0])
        .then((country) => country && form.fill((latest) => (latest.chosenCountry ? {} : withCountry(latest, country))));
    },
  );

  // Undefined until the organisation has arrived, so no states are requested for a country that
  // came from the session and may differ from the stored one.
  const countryCode = state.arrived ? form.values.chosenCountry?.code : undefined;
  useEffect(() => {
    // The old states go first; otherwise those of the former country would stay on offer while the
    // new ones load.
    update({ states: undefined });
    if (countryCode) presenter.getStatesForCountry(countryCode);
  }, [countryCode, presenter]);

  // Called by form.submitTo with the values and the tax section. What is chosen beside the
  // organisation's own fields is split off here, so that tenant holds record fields only.
  const send = (
    { chosenCountry, chosenDateFormat, multiCurrencyItemSelected, localImage, ...tenant }: OrganisationValues,
    { tax }: { tax?: TaxRegistration },
  ) => {
    // The checks demand a country, which is why the cast holds. The order is that of the
    // parameters shared by getRequestObject, getLeftOut and saveTenant.
    const entered = [tenant, chosenCountry as Country, chosenDateFormat, tax] as const;
    // Nothing is sent from here for a client: the caller gets the request through
    // saveTenantCallback. This way doesn't pass through end, so FinishTenantSignUp is not tracked
    // with the country either.
    if (isBookKeeperClient) {
      const handBack = () => {
        saveTenantCallback(presenter.getRequestObject(...entered));
        close();
      };
      return askToLeaveOut({ ...presenter.getLeftOut(...entered), logo: !!localImage }, handBack);
    }
    const saveTenant = () => presenter.saveTenant(localImage, ...entered, multiCurrencyItemSelected);
    // Once compliance is saved, a change can touch existing transactions, so the save is handed to
    // the message instead of being started at once.
    if (!TokenManager.shared().isComplianceSaved()) return saveTenant();
    showMessage(strings('alert_impact_existing_transaction'), saveTenant);
  };

  const save = () => {
    count(tenantId ? 'editButtonTapped' : 'createButtonTapped');
    void form.submitTo(send);
  };

  const leave = () => {
    count('navBackButtonTapped');
    close();
    closeCallback?.();
  };

  // The address manager looks as if it had saved.
  useUnsaved(
    () => state.isAddressChanged,
    (goOn) => showAlertDialog(strings('confirm'), strings('address_change_alert_message'), strings('yes'), strings('no'), save, goOn),
  );

  // The form's members are spread first, so a name given here wins over the same name there.
  return { ...form, state, update, presenter, work, save, leave };
}

/** A client is created with one request, and the firm's session can't add to that organisation afterwards. */
function askToLeaveOut(leftOut: LeftOut & { logo: boolean }, goOn: () => void) {
  const texts = { addresses: 'left_out_addresses', dateFormat: 'left_out_date_format', logo: 'left_out_logo' } as const;
  // The list of names fixes the order of the lines, whatever the order in leftOut. With dateFormat
  // and logo set, two lines come out, the date format first.
  const lines = (['addresses', 'dateFormat', 'logo'] as const).filter((what) => leftOut[what]).map((what) => `• ${strings(texts[what])}`);
  // With nothing left out there is nothing to ask, and the request is handed back at once.
  // Otherwise goOn hangs on the first button alone, and cancelling hands nothing back.
  if (!lines.length) return goOn();
  showAlertDialog(strings('left_out_title'), strings('left_out_of_client', { what: lines.join('\n') }), strings('go_on_without'), strings('cancel'), goOn);
}

/**
 * Expects at least one of the two parts to be unsaved, since the date format is named whenever
 * addresses is not set. The presenter gets its answer as a promise: true to try again, false to go
 * on without the rest.
 */
function askToSaveRest({ message }: BaseException, { addresses, dateFormat }: LeftOut) {
  const what = addresses ? (dateFormat ? 'addresses_and_date_format_not_saved' : 'addresses_not_saved') : 'date_format_not_saved';
  return new Promise<boolean>((answer) =>
    showAlertDialog(
      strings('partly_saved'),
      `${strings(what)} ${message}`,
      strings('try_again'),
      strings('go_on_without'),
      () => answer(true),
      () => answer(false),
    ),
  );
}
