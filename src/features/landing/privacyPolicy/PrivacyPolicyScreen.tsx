/*
 * Draws the policy's sections as a scrolling list, each with a heading and its titled paragraphs.
 * The texts come from privacyPolicyData and are shown as they stand there, without going through
 * `strings`.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { dimension } from '@/core/theme/ThemeConstants';
import { type PolicySection, privacyPolicyData } from './privacyPolicyData';

/** The privacy policy, in English only, as it was written. */
export function PrivacyPolicyScreen() {
  // The section's header is also its key in the list, so two sections must not share one.
  return (
    <ScreenFrame title="Privacy Policy">
      <FlatList
        data={privacyPolicyData.Sections}
        keyExtractor={({ Header }) => Header}
        renderItem={({ item }) => <Section {...item} />}
        contentContainerStyle={styles.page}
      />
    </ScreenFrame>
  );
}

/**
 * Gets the fields of one section as its props. The paragraphs' headers serve as React keys, so
 * they must differ within a section, though the same header may occur in two sections. Paragraphs
 * appear in the order of the array, and a section without any shows its heading alone.
 */
function Section({ Header, Paragraphs }: PolicySection) {
  return (
    <View style={styles.section}>
      <AppText kind="headline" role="heading" style={styles.header}>
        {Header}
      </AppText>
      {Paragraphs.map((paragraph) => (
        <View key={paragraph.Header} style={styles.paragraph}>
          <AppText kind="label" style={styles.paragraphHeader}>
            {paragraph.Header}
          </AppText>
          <AppText kind="detail" tone="secondary" style={styles.text}>
            {paragraph.Paragraph}
          </AppText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { ...pageColumn, padding: dimension.horizontalMedium },
  section: { marginBottom: dimension.verticalDefault },
  header: { marginBottom: dimension.verticalDefault },
  paragraph: { marginBottom: dimension.verticalLarge },
  paragraphHeader: { marginBottom: dimension.verticalExtraSmall, fontStyle: 'italic' },
  text: { lineHeight: 21, textAlign: 'justify' },
});
