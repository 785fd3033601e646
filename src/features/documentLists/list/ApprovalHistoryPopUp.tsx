/*
 * Shows the decisions about a draft in a centred sheet, or a sentence saying that there are none.
 * It keeps no state: the owner passes visibility and entries, and closing the sheet or pressing
 * "Done" calls the same function. Entries are drawn in the order in which they arrive, without
 * sorting.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { AppDivider } from '@/component/frame/AppDivider';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { ApprovalDetails } from '@/features/documents/data/BusinessDocument';

/**
 * Derived from the document's own type, so a change there shows up here. The null has to be taken
 * off before an entry can be picked out.
 */
type Entry = NonNullable<ApprovalDetails['approvalHistory']>[number];

interface HistoryProps {
  visibility: boolean;
  /**
   * Undefined, null and an empty list are treated alike.
   */
  historyData?: Entry[] | null;
  hideHistoryPopUp(): void;
  /**
   * Goes into the test id of the title alone.
   */
  testID?: string;
}

/** Who has decided what about a draft, the oldest decision first. */
export function ApprovalHistoryPopUp({ visibility, historyData, hideHistoryPopUp, testID = '' }: HistoryProps) {
  // The entries get at most 60 percent of the window, 480 of 800, and scroll beyond that, which
  // leaves room for the title and the button.
  const { height } = useWindowDimensions();
  const title = strings('approval_history');
  return (
    <Sheet visibility={visibility} onClose={hideHistoryPopUp} place="centre" label={title} style={styles.card}>
      <AppText kind="heading" weight="bold" role="heading" style={styles.centred} testID={`approvalHistoryTitle_${testID}`}>
        {title}
      </AppText>
      {historyData?.length ? (
        <ScrollView nestedScrollEnabled style={{ maxHeight: height * 0.6 }}>
          {historyData.map((item, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a history only grows at its end
            <HistoryItem key={place} historyItem={{ item }} />
          ))}
        </ScrollView>
      ) : (
        <>
          <AppDivider />
          <AppText tone="secondary" style={styles.centred}>
            {strings('no_approval_history')}
          </AppText>
        </>
      )}
      <WideButton text={strings('Done')} onPress={hideHistoryPopUp} style={styles.done} />
    </Sheet>
  );
}

function HistoryItem({ historyItem: { item } }: { historyItem: { item: Entry } }) {
  // The labels also serve as keys, so the four translations must differ from one another. A fact
  // without a value still shows its label.
  const facts = [
    [strings('approval_level'), item.level],
    [strings('approval_by'), item.approvedBy],
    [strings('approval_date'), item.approvedDate],
    [strings('status'), item.status],
  ];
  return (
    <View style={styles.entry} testID="approvalHistoryItem">
      {facts.map(([label, value]) => (
        <View key={label}>
          <AppText kind="label">{label}</AppText>
          <AppText kind="detail" tone="secondary">
            {value}
          </AppText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { width: '85%', maxWidth: 520 },
  centred: { padding: dimension.horizontalDefault, textAlign: 'center' },
  entry: { gap: dimension.verticalSmall, padding: dimension.horizontalDefault, borderTopWidth: 1, borderTopColor: colors.grey5 },
  done: { margin: dimension.horizontalDefault },
});
