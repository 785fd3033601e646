import { useNavigation } from '@react-navigation/native';
import { type Ref, useEffect, useImperativeHandle } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { getLoader } from '@/component/feedback/getLoader';
import { type Country, getCountryData, getCountryInfo } from '@/core/constants/countries';
import { hasStateList, withCountryName } from '@/core/format/address';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { useScreenState } from '@/core/screen/useScreenState';
import type { Address } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { dimension } from '@/core/theme/ThemeConstants';
import { ChoiceRow } from './ChoiceRow';
import { TextInputView } from './TextInputView';

interface State {
  code: string;
  name: string;
}

type Field = 'address1' | 'address2' | 'city' | 'country' | 'postalCode' | 'state';

export interface AddressInputHandle {
  getAddress(): Pick<Address, Field>;
  /** Whether the address may be saved. If not, the fields say why. */
  validate(): boolean;
  /** The address, or nothing where it may not be saved: with this it is a section of a form. */
  validateAndGet(): Pick<Address, Field> | undefined;
  /** Takes the texts away that say why. */
  clearErrors(): void;
}

interface AddressInputComponentProps {
  ref?: Ref<AddressInputHandle>;
  /** The address to start from, none for a new one. Give the form another `key` to start it anew. */
  zelkAddress?: Address & { countryCode?: string; states?: State[] };
  /** Of the organisation or whatever else the address is for: a new address starts there. */
  countryCode?: string;
  /** The states of that country, if they are known. */
  states?: State[];
  /** Answers nothing when the states could not be loaded. */
  loadStates(countryCode: string): Promise<State[] | undefined>;
  onChange?(address: Pick<Address, Field>): void;
}

/** The fields of a postal address. */
export function AddressInputComponent({ ref, loadStates, onChange, ...given }: AddressInputComponentProps) {
  const navigation = useNavigation<ScreenProps<'SelectStatesScreen'>['navigation']>();
  const [{ address, countryCode, states, errors, waiting }, update] = useScreenState(() => ({
    ...start(given),
    errors: {} as { state?: string; postalCode?: string },
    waiting: false,
  }));

  useEdited(address);

  const fetchStates = async (code: string) => (hasStateList(code) ? loadStates(code) : []);

  /** While the user waits for states, nothing else can be changed, or saved. */
  const waitForStates = async (code: string) => {
    update({ waiting: true });
    const loaded = await fetchStates(code);
    update({ waiting: false });
    return loaded;
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only what the form starts with is loaded here
  useEffect(() => {
    if (states.length) return;
    // The user may have chosen another country meanwhile.
    void fetchStates(countryCode).then((loaded) => loaded && update((latest) => ({ states: latest.countryCode === countryCode ? loaded : latest.states })));
  }, []);

  const change = (patch: Partial<typeof address>) => {
    const { address: changed } = update((latest) => ({
      address: { ...latest.address, ...patch },
      errors: { ...latest.errors, ...('state' in patch && { state: undefined }), ...('postalCode' in patch && { postalCode: undefined }) },
    }));
    onChange?.(changed);
  };

  const validate = () => {
    if (waiting) return false;
    const missing = (field: 'state' | 'postal_code') => strings('required', { field: strings(field) });
    const found = {
      state: address.state ? undefined : missing('state'),
      postalCode: address.country === getCountryInfo('US')?.name && !address.postalCode ? missing('postal_code') : undefined,
    };
    if (!found.state && !found.postalCode) return true;
    update({ errors: found });
    Keyboard.dismiss();
    return false;
  };

  useImperativeHandle(ref, () => ({
    getAddress: () => address,
    validate,
    validateAndGet: () => (validate() ? address : undefined),
    clearErrors: () => void update({ errors: {} }),
  }));

  const selectCountry = async ({ code, name }: Country) => {
    const loaded = await waitForStates(code);
    if (!loaded) return;
    update({ countryCode: code, states: loaded });
    change({ country: name, state: undefined });
  };

  const openStates = async () => {
    // What could not be loaded at first is asked for again: without a state the address can't be saved.
    const offered = states.length ? states : ((await waitForStates(countryCode)) ?? []);
    update({ states: offered });
    navigation.push('SelectStatesScreen', { states: offered, stateCallback: ([state]) => change({ state: state?.name }) });
  };

  const input = (field: Field, placeholder: string, error?: string) => (
    <TextInputView
      value={address[field]}
      onChange={(text) => change({ [field]: text })}
      placeholder={placeholder}
      autoCapitalize="words"
      error={error}
      isSingleLine
      style={styles.input}
      testID={field}
    />
  );

  return (
    <View>
      {input('address1', strings('address_1'))}
      {input('address2', strings('address_2'))}
      <View style={styles.row}>
        <View style={styles.half}>{input('city', strings('city'))}</View>
        <View style={styles.half}>{input('postalCode', strings(countryCode === 'US' ? 'zip_code' : 'postal_code'), errors.postalCode)}</View>
      </View>
      {hasStateList(countryCode) ? (
        <ChoiceRow label={strings('select_state')} chosen={address.state} error={errors.state} onPress={openStates} testID="state" />
      ) : (
        input('state', strings('state'), errors.state)
      )}
      <ChoiceRow
        label={strings('please_select_country')}
        chosen={address.country}
        onPress={() => navigation.push('SelectCountryScreen', { countryCallback: selectCountry })}
        testID="country"
      />
      {waiting && getLoader()}
    </View>
  );
}

function start({ zelkAddress = {}, countryCode, states }: Pick<AddressInputComponentProps, 'zelkAddress' | 'countryCode' | 'states'>) {
  const home = zelkAddress.countryCode || countryCode || TokenManager.shared().getSelectedTenantCountry();
  const { address1, address2, city, country, postalCode, state } = withCountryName(zelkAddress, getCountryInfo(home)?.name ?? '');
  const code = zelkAddress.countryCode || getCountryData().find(({ name }) => name === country)?.code || home;
  return {
    address: { address1, address2, city, country, postalCode, state },
    countryCode: code,
    states: zelkAddress.states ?? ((code === countryCode && states) || []),
  };
}

const styles = StyleSheet.create({
  input: { marginTop: dimension.verticalExtraSmall },
  row: { flexDirection: 'row', gap: dimension.horizontalDefault },
  half: { flex: 1 },
});
