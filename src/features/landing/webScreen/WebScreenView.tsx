import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FullScreenLoader } from '@/component/FullScreenLoader';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { WebPage } from '@/platform/webPage';

export interface WebScreenViewProps {
  /** The address of the page. */
  appType: string;
  /** Runs when the page is closed. */
  onMenuClick?(): void;
}

/** A page of the suite's web applications, which can ask the app for what only a device can do. */
export function WebScreenView({ appType }: WebScreenViewProps) {
  const [loading, setLoading] = useState(true);
  return (
    <View style={styles.page}>
      <WebPage address={appType} onLoad={() => setLoading(false)} testID="webPage" />
      {loading && <FullScreenLoader />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ApplicationTheme.primary },
});
