/*
 * Gives the shades and sizes of ThemeConstants their roles, so that a component asks for a
 * purpose, such as `hint` or `error`, and not for a shade. The values are read once, when the
 * module loads; `as const` makes them readonly to the type checker but freezes nothing at run
 * time. Roles can share a shade: `success` and `highlighted` are both `colors.blue`, and a change
 * of that constant moves both. The navigation background and the measures of `Card` are written
 * out here, so they don't follow the constants.
 */
import { AppFonts, colors, dimension, fontSizes } from './ThemeConstants';

/**
 * Spread into both root styles, which then differ in their ground alone. It gives 16 at the sides
 * and 12 above and below, and a change here moves the edges of both.
 */
const rootView = { paddingHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalDefault };

/** The one theme of the app: what each colour and size is used for. */
export const ApplicationTheme = {
  primary: colors.white,
  secondary: colors.secondaryColor,
  success: colors.blue,
  highlighted: colors.blue,
  error: colors.red,
  warning: colors.yellow,
  grey: colors.grey3,
  /** In an empty field: legible, and paler than a value. */
  hint: colors.grey2,
  textPrimary: colors.primaryTextColor,
  textSecondary: colors.secondaryTextColor,
  navigationColor: colors.navigationColor,

  SafeAreaViewStyle: { backgroundColor: colors.white },
  RootViewStyle: { ...rootView, backgroundColor: colors.grey5 },
  RootViewStylePlain: { ...rootView, backgroundColor: colors.white },
  Header: { backgroundColor: colors.white },
  StatusBar: { style: 'dark-content', backgroundColor: colors.white, translucent: false },
  Navigation: { background: { primary: '#d8dfea' } },
  SearchBar: { containerStyle: { backgroundColor: colors.white } },
  ListItem: {
    titleStyle: { color: colors.primaryTextColor, fontWeight: AppFonts.InterRegular },
    subtitleStyle: { color: colors.grey0, fontWeight: AppFonts.InterRegular },
  },
  Input: {
    containerStyle: { paddingHorizontal: 0 },
    inputContainerStyle: { borderBottomWidth: 0.5 },
    inputStyle: { fontSize: fontSizes.regular, color: colors.black },
    errorColor: colors.red,
  },
  Text: {
    style: { fontSize: fontSizes.regular, color: colors.primaryTextColor },
    errorColor: colors.red,
    highlighted: { primary: colors.blue, secondary: colors.darkBlue, tertiary: colors.darkOrange },
    text: { primary: colors.primaryTextColor, secondary: colors.secondaryTextColor, tertiary: colors.grey6 },
  },
  Button: {
    style: { fontSize: fontSizes.regular, backgroundColor: colors.red, color: colors.white, borderRadius: dimension.border.small },
    background: { primary: colors.buttonColor, primaryDisabled: colors.grey3 },
    text: { primary: colors.white },
  },
  Divider: { primary: colors.navigationColor },
  Card: { padding: 12, margin: 12, borderRadius: 8 },
  /** What belongs to an area of the business, on a ground of its own. */
  Areas: {
    sales: { color: colors.leaveDeepPurple, backgroundColor: colors.itemColor },
    purchases: { color: colors.darkOrange, backgroundColor: colors.chipOrange },
    goods: { color: colors.chipGreenText, backgroundColor: colors.chipGreen },
    books: { color: colors.leaveIndigo, backgroundColor: colors.chipBlue },
    other: { color: colors.secondaryColor, backgroundColor: colors.itemColor },
  },
  Loader: { fullScreen: colors.grey2 },
} as const;
