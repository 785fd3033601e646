/*
 * Keeps the chosen country and returns it with a function that opens the country list. The country
 * is undefined until the device has answered or the user has chosen.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { type Country, getCountryData } from '@/core/constants/countries';
import { getCurrentCountry } from '@/core/format/currentCountry';
import type { ScreenProps } from '@/core/navigation/routes';

/** The country of a mobile number: the device's own, until the user picks another one. */
export function useCountry() {
  const navigation = useNavigation<ScreenProps<'SelectCountryScreen'>['navigation']>();
  const [country, show] = useState<Country>();

  useEffect(() => {
    const countries = getCountryData();
    // A failure falls back to the first country. An answer that comes after the user's choice
    // doesn't replace it.
    void getCurrentCountry(countries)
      .catch(() => countries[0])
      .then((own) => show((picked) => picked ?? own));
  }, []);

  return [country, () => navigation.push('SelectCountryScreen', { countryCallback: show })] as const;
}
