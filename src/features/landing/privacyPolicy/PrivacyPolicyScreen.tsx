import { FlatList, StyleSheet, Text, View } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { useCloseScreen } from '@/core/navigation/navigation';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';
import { type PolicySection, privacyPolicyData } from './privacyPolicyData';

/** The privacy policy, in English only, as it was written. */
export function PrivacyPolicyScreen() {
  const close = useCloseScreen();
  return (
    <ScreenFrame title="Privacy Policy" onBack={close}>
      <FlatList
        data={privacyPolicyData.Sections}
        keyExtractor={({ Header }) => Header}
        renderItem={({ item }) => <Section {...item} />}
        contentContainerStyle={styles.page}
      />
    </ScreenFrame>
  );
}

function Section({ Header, Paragraphs }: PolicySection) {
  return (
    <View style={styles.section}>
      <Text role="heading" style={styles.header}>
        {Header}
      </Text>
      {Paragraphs.map((paragraph) => (
        <View key={paragraph.Header} style={styles.paragraph}>
          <Text style={styles.paragraphHeader}>{paragraph.Header}</Text>
          <Text style={styles.text}>{paragraph.Paragraph}</Text>
        </View>
      ))}
    </View>
  );
}

const { dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 720, alignSelf: 'center', padding: dimension.horizontalMedium },
  section: { marginBottom: dimension.verticalDefault },
  header: { marginBottom: dimension.verticalDefault, fontSize: fontSizes.large, fontWeight: AppFonts.InterSemiBold, color: ApplicationTheme.textPrimary },
  paragraph: { marginBottom: dimension.verticalLarge },
  paragraphHeader: {
    marginBottom: dimension.verticalExtraSmall,
    fontSize: fontSizes.small,
    fontStyle: 'italic',
    fontWeight: AppFonts.InterSemiBold,
    color: ApplicationTheme.textPrimary,
  },
  text: { fontSize: fontSizes.small, lineHeight: 21, textAlign: 'justify', color: ApplicationTheme.textSecondary },
});
