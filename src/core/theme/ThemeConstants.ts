/*
 * Holds the raw fonts, shades, measures and text sizes on which the theme is built. All of it is
 * worked out once, at load: the platform decides the font families, the height of a dropdown and
 * the text sizes. `ThemeConstants` at the end gathers colours, measures and sizes in one object,
 * while the fonts are exported apart from it.
 */
import { Dimensions, Platform } from 'react-native';

/** `InterRegular` is too faint to read at arm's length: what isn't strong is `InterMedium`. */
export const AppFonts = { InterBold: 'bold', InterMedium: '400', InterRegular: '300', InterSemiBold: '600' } as const;

/**
 * One family stands for all four weights, so on iOS the family alone can't make a text bold:
 * `fontWeight` has to.
 */
const system = { Bold: 'System', Medium: 'System', Regular: 'System', SemiBold: 'System' };
/**
 * Regular and Medium name the same face, so by family alone Regular looks no lighter. The type of
 * this object is also the shape that `FontsFamily` must have.
 */
const roboto = { Bold: 'Roboto-Bold', Medium: 'Roboto-Medium', Regular: 'Roboto-Medium', SemiBold: 'Roboto-Semibold' };

/** A phone answers an unknown family with its own font; a browser would fall back to a serif one, so it gets the system's behind it. */
export const FontsFamily: typeof roboto = Platform.select({
  ios: system,
  web: { Bold: 'Roboto-Bold, System', Medium: 'Roboto-Medium, System', Regular: 'Roboto-Medium, System', SemiBold: 'Roboto-Semibold, System' },
  default: roboto,
});

/**
 * Entries with the same shade are still separate: `buttonColor`, `secondaryColor` and `purple` are
 * all #2C1F47, and changing one leaves the others. contrast.test.ts reads a shade as six hex
 * digits after the #, so an `rgba(...)` or a named colour can't be used in its pairs.
 */
export const colors = {
  white: '#ffffff',
  black: '#000000',
  grey0: '#393e42',
  grey1: '#43484d',
  grey2: '#5e6977',
  grey3: '#86939e',
  grey4: '#bdc6cf',
  grey5: '#e1e8ee',
  grey6: '#979797',
  grey7: '#ECECEC',
  grey8: '#E9E9E9',
  blue: '#2E79F7',
  background: '#F2F2F2',
  darkBlue: '#2F408B',
  lightblue: '#e7f1fe',
  lightgreen: '#a2cc6e',
  red: '#E03B24',
  yellow: '#ffff00',
  green: '#3CD278',
  transparent: '#00000000',
  orange: '#ff8040',
  /** For words: orange itself is too pale to read. */
  darkOrange: '#bf4408',
  buttonColor: '#2C1F47',
  secondaryColor: '#2C1F47',
  navigationColor: '#EBEBEB',
  primaryTextColor: '#000000',
  secondaryTextColor: '#585858',
  chipColor: '#ECECEC',
  segmentTabColor: '#F9DBCB',
  purple: '#2C1F47',
  rowRecord: '#43385B',
  rowCount: '#342C47',
  surface: 'rgba(240, 240, 245, 1)',
  blue0: '#3f56cd',
  line: '#E7E7F4',
  shopbranding: 'rgba(220, 60, 75, 1)',
  shopblue: '#4169E1',
  shopgrey: 'gray',
  chipBlue: '#E5EEFF',
  chipBlueText: '#0056FB',
  chipRed: '#FEEAEB',
  chipRedText: '#C9202A',
  chipYellow: '#FFF0C4',
  chipYellowText: '#8F5600',
  chipGreen: '#D8F6E4',
  chipGreenText: '#0E7A3F',
  semiBoldColor: '#313131',
  unFinishedIndicator: '#A6A6A6',
  unFinishedLabel: '#6B6B6B',
  leaveDeepPurple: '#5e35b1',
  leaveGrey: '#757575',
  leaveYellow: '#fdd835',
  leaveIndigo: '#3949ab',
  leaveDeepOrange: '#f4511e',
  leaveGreen: '#43a047',
  invoiceRed: '#ff4641',
  chipOrange: '#ffefd5',
  demoColor: '#9769f8',
  itemColor: '#f0e8ff',
  appBgColor: '#F2F2F2',
  demoText: '#d6c5fd',
  dashboardLabel: '#E5EFFF',
  chatDateBGColor: '#e0dede',
  transparentGray: 'rgba(99,98,98,0.53)',
  transparentGreen: 'rgba(75,213,75,0.53)',
  disableOrange: '#C4490A',
} as const;

const { width, height } = Dimensions.get('window');

/**
 * Steps of the same name can differ by direction: `horizontalLarge` is 32, `verticalLarge` 16.
 */
export const dimension = {
  border: { tiny: 2, small: 4, normal: 8, medium: 12, large: 16, extraMedium: 24, extraLarge: 28 },
  /** As it was when the app started; it does not follow a rotation. */
  window: { width, height },

  none: 0,
  horizontalExtraSmall: 4,
  horizontalSmall: 8,
  horizontalDefault: 16,
  horizontalMedium: 24,
  horizontalLarge: 32,
  horizontalExtraLarge: 36,
  verticalExtraSmall: 4,
  verticalSmall: 8,
  verticalDefaultSmall: 10,
  verticalDefault: 12,
  verticalLarge: 16,
  verticalMedium: 24,
  verticalExtraLarge: 32,
  padding: 8,
  clickArea: 4,

  actionIconSmall: 24,
  actionIconDefault: 32,
  avatar: 40,
  avatarMedium: 48,
  avatarLarge: 60,
  cardBottom: 30,
  elevation: 4,
  dividerHeight: 0.8,
  headerHeight: 100,
  chartHeight: 150,
  introHeight: 160,
  optionModalHeight: 300,
  dropdownItemHeight: Platform.OS === 'ios' ? 240 : 220,
};

/**
 * Equal on every platform. They are spread last in both branches below, so a name given in both
 * places would take its value from here.
 */
const sharedSizes = { medium: 16, small: 14, mediumSmall: 12, extraSmall: 10, navigation: 35, sectionHeader: 20 };

/**
 * iOS gets sizes that are 2 to 6 larger: `regular` is 18 against 16, `mediumLarge` 28 against 22.
 * The web shares the second branch with Android. A new size belongs in both branches, or it would
 * be undefined on one side.
 */
export const fontSizes =
  Platform.OS === 'ios'
    ? { header: 42, extraLarge: 32, mediumLarge: 28, large: 24, extraMedium: 20, regular: 18, ...sharedSizes }
    : { header: 40, extraLarge: 30, mediumLarge: 22, large: 20, extraMedium: 18, regular: 16, ...sharedSizes };

export const actionOpacityDefault = 0.5;

export const ThemeConstants = { colors, dimension, fontSizes, other: { actionOpacityDefault } };
