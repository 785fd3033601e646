import { StyleSheet, type TextStyle, useWindowDimensions } from 'react-native';
import { AppText, type AppTextProps, type TextKind, textKinds } from './AppText';
import { HEAVY, wordWidth } from './textWidth';

interface WholeWordsProps extends AppTextProps {
  kind: TextKind;
  children: string;
  /** How wide the text may be. */
  room: number;
}

/** A text whose letters get smaller where its longest word would otherwise be broken. */
export function WholeWords({ room, style, ...text }: WholeWordsProps) {
  const { fontScale } = useWindowDimensions();
  const { fontSize, fontWeight } = StyleSheet.flatten<TextStyle>(textKinds[text.kind]);
  const scale = Math.min(fontScale, text.maxFontSizeMultiplier || fontScale);
  const fitting = room / wordWidth(text.children, (fontWeight ? HEAVY : 1) * scale);
  return <AppText {...text} style={[style, fitting < Number(fontSize) && { fontSize: fitting }]} />;
}
