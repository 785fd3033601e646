import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Segments } from '@/component/button/Segments';
import { pageColumn } from '@/component/styles/baseStyles';

export interface DetailsTab {
  label: string;
  /** Drawn only while its tab is chosen. */
  content: ReactNode;
  /** The content brings a list of its own, and is given the room below the tabs. */
  scrolls?: boolean;
}

/** The body of a deal's or a contact's details: what stays above, the tabs, and the chosen one's content. */
export function DetailsTabs({ head, tabs }: { head?: ReactNode; tabs: DetailsTab[] }) {
  const [selected, select] = useState(0);
  const tab = tabs[selected];
  return (
    <>
      <View style={pageColumn}>
        {head}
        <Segments labels={tabs.map(({ label }) => label)} selectedIndex={selected} onSelect={select} style={styles.tabs} testID="tab" />
      </View>
      {tab?.scrolls ? (
        <View style={[pageColumn, styles.page]}>{tab.content}</View>
      ) : (
        <ScrollView key={selected} contentContainerStyle={pageColumn}>
          {tab?.content}
        </ScrollView>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  tabs: { marginHorizontal: 16, marginVertical: 8 },
  page: { flex: 1 },
});
