import { Text } from 'react-native';
import { flagFont } from '@/platform/flagFont';

/** The flag of a country, by the code that the table of countries gives it. It only decorates: a name or a calling code stands beside it. */
export function Flag({ country, size = 24 }: { country: string; size?: number }) {
  return (
    <Text style={{ fontSize: size, lineHeight: size * 1.25, fontFamily: flagFont }} aria-hidden allowFontScaling={false}>
      {flagText(country)}
    </Text>
  );
}

/** A flag is written as its country's two letters, each shifted to the "regional indicators". */
function flagText(country: string) {
  const code = country === 'UK' ? 'GB' : country;
  return String.fromCodePoint(...[...code].map((letter) => letter.charCodeAt(0) + 0x1f1e6 - 65));
}
