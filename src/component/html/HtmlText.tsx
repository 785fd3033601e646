/*
 * Draws an HTML string as selectable text. The string first passes through `asDocument`, which
 * cleans and wraps it, and the address of a pressed link goes to `links.open`.
 */
import { StyleSheet } from 'react-native';
import { EnrichedText } from 'react-native-enriched-html';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { fontSizes } from '@/core/theme/ThemeConstants';
import { links } from '@/platform/links';
import { asDocument } from './cleanHtml';
import { htmlFont } from './htmlFont';

const richTextStyle = { a: { color: ApplicationTheme.highlighted } };

/** Shows HTML from anybody as formatted text. */
export function HtmlText({ html }: { html?: string | null }) {
  // Undefined, null and an empty string draw nothing, not even an empty text element.
  if (!html) return null;
  return (
    <EnrichedText selectable useHtmlNormalizer style={styles.text} htmlStyle={richTextStyle} onLinkPress={({ url }) => links.open(url)}>
      {asDocument(html)}
    </EnrichedText>
  );
}

const styles = StyleSheet.create({
  text: { ...htmlFont, color: ApplicationTheme.textPrimary, fontSize: fontSizes.regular },
});
