/*
 * Lists the countries with their flags and gives the chosen one to the callback from the route's
 * parameters. The list type decides what stands beside each name.
 */
import { ChoiceList } from '@/component/picker/ChoiceList';
import { Flag } from '@/component/picture/Flag';
import { type Country, getCountryData } from '@/core/constants/countries';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { CountryListType } from '../data/places';

/**
 * As a `Record` it needs an entry for each list type; undefined means that nothing stands beside
 * the name.
 */
const asides: Record<CountryListType, ((country: Country) => string) | undefined> = {
  [CountryListType.CURRENCY]: ({ currencyCode }) => currencyCode,
  [CountryListType.DIAL_CODE]: ({ dial_code }) => dial_code,
  [CountryListType.COUNTRY]: undefined,
};

/** Chooses one of all countries. */
export function SelectCountryScreen({ route }: ScreenProps<'SelectCountryScreen'>) {
  // An opener that names no type, as `useCountry` does, gets dial codes.
  const { countryCallback, countryListType = CountryListType.DIAL_CODE } = route.params;
  return (
    <ChoiceList
      title={strings('search_country')}
      rows={getCountryData()}
      text={({ name }) => name}
      picture={({ code }) => <Flag country={code} />}
      aside={asides[countryListType]}
      onChoose={countryCallback}
      testID="country"
    />
  );
}
