import type { ReactNode, Ref } from 'react';
import { StyleSheet, Text, type TextProps } from 'react-native';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, colors, fontSizes } from '@/core/theme/ThemeConstants';

/** Size and weight by what a text is for. The figures are Android's; where there is a second, it is that of iOS. */
export const textKinds = StyleSheet.create({
  /** 22/28 semi-bold: the one statement of a page, or its large amount. */
  display: { fontSize: fontSizes.mediumLarge, fontWeight: AppFonts.InterSemiBold },
  /** 20/24 semi-bold. */
  headline: { fontSize: fontSizes.large, fontWeight: AppFonts.InterSemiBold },
  /** 18/20 semi-bold: the title of a dialog or of an empty page. */
  title: { fontSize: fontSizes.extraMedium, fontWeight: AppFonts.InterSemiBold },
  /** 16/18 semi-bold: a large button, a title bar. */
  action: { fontSize: fontSizes.regular, fontWeight: AppFonts.InterSemiBold },
  /** 16/18: a message that stands alone. */
  message: { fontSize: fontSizes.regular },
  /** 16 semi-bold: a section. */
  heading: { fontSize: fontSizes.medium, fontWeight: AppFonts.InterSemiBold },
  /** 16 semi-bold: what a row's record is called, in every list of records. */
  record: { fontSize: fontSizes.medium, fontWeight: AppFonts.InterSemiBold },
  /** 16: what a row is called that can be chosen, or opens a page of a menu. */
  choice: { fontSize: fontSizes.medium },
  /** 16. */
  body: { fontSize: fontSizes.medium },
  /** 14 semi-bold: a value, a small heading or button. */
  label: { fontSize: fontSizes.small, fontWeight: AppFonts.InterSemiBold },
  /** 14: the second line of a row, the name of a field. */
  detail: { fontSize: fontSizes.small },
  /** 12: a hint, a chip. */
  caption: { fontSize: fontSizes.mediumSmall },
  /** 10: a badge. */
  tiny: { fontSize: fontSizes.extraSmall },
});

export const textTones = StyleSheet.create({
  primary: { color: ApplicationTheme.textPrimary },
  secondary: { color: ApplicationTheme.textSecondary },
  muted: { color: colors.grey2 },
  /** In an empty field. */
  hint: { color: ApplicationTheme.hint },
  brand: { color: ApplicationTheme.secondary },
  link: { color: ApplicationTheme.highlighted },
  error: { color: ApplicationTheme.error },
  success: { color: colors.chipGreenText },
  accent: { color: colors.orange },
  /** On a dark ground. */
  inverse: { color: colors.white },
});

const weights = StyleSheet.create({
  normal: { fontWeight: AppFonts.InterMedium },
  semiBold: { fontWeight: AppFonts.InterSemiBold },
  bold: { fontWeight: AppFonts.InterBold },
});

export type TextKind = keyof typeof textKinds;
export type TextTone = keyof typeof textTones;

export interface AppTextProps extends TextProps {
  kind?: TextKind;
  tone?: TextTone;
  /** In place of the kind's own. */
  weight?: keyof typeof weights;
  /** In place of a tone, for a colour that comes from a table or a record, such as that of a status. */
  color?: string;
  ref?: Ref<Text>;
}

/** A number alone, such as a quantity, has the decimal point that the organisation writes. */
const written = (children: ReactNode) => (typeof children === 'number' ? withOwnPoint(children) : children);

/** Every text of the app. `style` is for its place: margins, alignment, line height. */
export function AppText({ kind = 'body', tone = 'primary', weight, color, style, children, ...text }: AppTextProps) {
  return (
    <Text {...text} style={[textKinds[kind], textTones[tone], weight && weights[weight], color ? { color } : undefined, style]}>
      {written(children)}
    </Text>
  );
}

/** Words inside an `AppText`: they look like it in all that they are not given. */
export function TextSpan({ kind, tone, weight, color, style, children, ...text }: AppTextProps) {
  return (
    <Text {...text} style={[kind && textKinds[kind], tone && textTones[tone], weight && weights[weight], color ? { color } : undefined, style]}>
      {written(children)}
    </Text>
  );
}
