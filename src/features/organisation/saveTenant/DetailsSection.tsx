/*
 * Draws the rows for the logo, name, country and date format from the values of the shared form.
 * Typed text and picked results go back through `change`; the date format row only asks for its
 * choice to be opened through `update`. The logo comes from the device's library and the country
 * from another screen, so both results arrive later than the tap that asked for them.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { ChoiceRow } from '@/component/form/ChoiceRow';
import { FormBlock } from '@/component/form/FormBlock';
import { TextRow } from '@/component/form/TextRow';
import { Icon } from '@/component/picture/Icon';
import { OrganisationLogo } from '@/component/picture/OrganisationLogo';
import { choosePicture } from '@/core/files/pickPicture';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { CountryListType } from '@/features/auth/data/places';
import { FormRow } from './FormRow';
import { withCountry } from './formState';
import { count, type OrganisationForm } from './useSaveTenant';

/** Who the organisation is, and where. */
export function DetailsSection({ form, allowEdit }: { form: OrganisationForm; allowEdit: boolean }) {
  const { state, update, change, values: zelkTenant, errors } = form;
  const { chosenCountry: country, chosenDateFormat: dateFormat, localImage } = zelkTenant;
  // Until this is true, country and date format can't be chosen.
  const { arrived } = state;
  const navigation = useNavigation<ScreenProps<'SaveTenantScreen'>['navigation']>();

  // The tap is counted before the library opens, so a visit that ends without a picture counts
  // too.
  const pickLogo = async () => {
    count('orgImageSelectTapped');
    const picked = await choosePicture('library');
    // Without a picture the earlier logo stays. A picked one is only kept in the form here, and
    // shown from its local `uri`; nothing is uploaded at this point.
    if (picked) change({ localImage: picked });
  };
  const pickCountry = () => {
    count('countryTableCellTapped');
    navigation.push('SelectCountryScreen', {
      // The callback runs after the user has been on another screen, so it works on the latest
      // values. Those captured when the row was tapped could be out of date and would overwrite
      // newer entries.
      countryCallback: (chosen) => change((latest) => withCountry(latest, chosen)),
      countryListType: CountryListType.CURRENCY,
    });
  };

  // The country is fixed once an organisation with an id has a country and that country is among
  // the known ones. With id 7 and "IN" resolved it can't be changed; with id 7 and no country yet,
  // it can still be chosen. The camera badge appears only where the logo may be changed.
  return (
    <FormBlock>
      <TextRow
        value={zelkTenant.name}
        onChange={(name) => change({ name })}
        label={strings('name')}
        required
        autoCapitalize="words"
        editable={allowEdit}
        error={errors.name}
        picture={
          <Touchable disabled={!allowEdit} onPress={pickLogo} aria-label={strings('choose_logo')} style={styles.logo} testID="tenantImage">
            <OrganisationLogo tenantId={zelkTenant.id} logoUrl={zelkTenant.logoUrl} localImage={localImage?.uri} size={42} />
            {allowEdit && <Icon name="photo-camera" size={12} color={ApplicationTheme.primary} style={styles.badge} />}
          </Touchable>
        }
        testID="tenantName"
      />
      <View style={styles.countryRow}>
        <Icon name="location-on" color={ApplicationTheme.grey} style={styles.pin} />
        <View style={styles.country}>
          <ChoiceRow
            label={strings('select')}
            chosen={country?.name}
            error={errors.chosenCountry}
            disabled={!arrived || !!(zelkTenant.id && zelkTenant.country && country)}
            onPress={pickCountry}
            testID="country"
          />
        </View>
      </View>
      <FormRow
        label={strings('date_format')}
        value={dateFormat?.toUpperCase()}
        placeholder={strings('select')}
        disabled={!arrived}
        onPress={() => update({ openChoice: 'dateFormat' })}
        testID="dateFormat"
      />
    </FormBlock>
  );
}

/**
 * The badge is a circle, its radius of 11 being half its size of 22, and hangs 6 over the logo's
 * corner. `countryRow` aligns its children to the top, so the pin stays beside the first line when
 * an error makes the row taller.
 */
const styles = StyleSheet.create({
  logo: { width: 44, minHeight: 44, justifyContent: 'center' },
  badge: {
    position: 'absolute',
    right: -6,
    bottom: -6,
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: ApplicationTheme.primary,
    borderRadius: 11,
    backgroundColor: ApplicationTheme.secondary,
  },
  countryRow: { flexDirection: 'row', alignItems: 'flex-start' },
  pin: { height: 48, justifyContent: 'center' },
  country: { flex: 1, marginLeft: dimension.horizontalSmall },
});
