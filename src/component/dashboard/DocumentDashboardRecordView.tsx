/*
 * Draws a dark card with a row for each tile of `uiData`, and below them an optional button for a
 * new document. The card keeps no state: the caller hands in finished texts, colours and icon
 * names, and hears of presses through the two callbacks. A press on a tile hands back the very
 * object that was passed in, so a caller may extend the tile type with fields of its own and read
 * them there.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { dashboardStyles } from './dashboardStyles';

export interface DocumentDashboardRecordItemUIData {
  /**
   * Goes into the React key together with the label, but alone into the test id. Two tiles that
   * share an id need different labels, and then still share their test id.
   */
  statusId: number | string;
  statusLabel: string;
  /** Name of a Feather icon, such as "clock". */
  statusIcon: string;
  statusColor: string;
  /** The badge; none without a text. */
  statusCount?: string;
  /**
   * Printed as it comes, so an amount has to be formatted before. Zero is shown as "0"; without a
   * value the place stays empty.
   */
  statusValue?: string | number;
}

/**
 * `Tile` lets the callback receive the caller's own type instead of the bare one.
 */
export interface DocumentDashboardRecordUIData<Tile = DocumentDashboardRecordItemUIData> {
  rowItemUIDataList: readonly Tile[];
}

interface RecordViewProps<Tile> {
  uiData: DocumentDashboardRecordUIData<Tile>;
  /** Without it the tiles only tell. */
  onRecordItemClick?(tile: Tile): void;
  /** The button below the tiles; none without a text. */
  buttonName?: string;
  /**
   * The button depends on `buttonName` alone: with a name but without this callback it is shown,
   * and a press does nothing.
   */
  onCreateNewClick?(): void;
  /**
   * Stands before the test ids of the card and the button. Those of the tiles follow `tileTestID`
   * instead.
   */
  testIdPrefix?: string;
  /** Each tile's test id is this, "_" and its `statusId`. */
  tileTestID?: string;
}

/** A card of tiles, each with a status and its figures. */
export function DocumentDashboardRecordView<Tile extends DocumentDashboardRecordItemUIData>(props: RecordViewProps<Tile>) {
  // Only the test id parts have defaults. The callbacks may stay undefined, which is why they are
  // called with `?.` below.
  const { uiData, onRecordItemClick, buttonName, onCreateNewClick, testIdPrefix = '', tileTestID = 'dashboardTile' } = props;
  return (
    <View style={[dashboardStyles.card, styles.card]} testID={`${testIdPrefix}dashboardTiles`}>
      {uiData.rowItemUIDataList.map((tile) => (
        <Touchable
          key={`${tile.statusId} ${tile.statusLabel}`}
          disabled={!onRecordItemClick}
          onPress={() => onRecordItemClick?.(tile)}
          testID={`${tileTestID}_${tile.statusId}`}
        >
          <DocumentDashboardRecordItemView itemUIData={tile} />
        </Touchable>
      ))}
      {!!buttonName && (
        <Touchable style={styles.create} onPress={() => onCreateNewClick?.()} testID={`${testIdPrefix}dashboardCreate`}>
          <AppText kind="action" tone="inverse" style={styles.createText}>
            {buttonName}
          </AppText>
        </Touchable>
      )}
    </View>
  );
}

function DocumentDashboardRecordItemView({ itemUIData }: { itemUIData: DocumentDashboardRecordItemUIData }) {
  // The count is tested as a text, so "0" still gets its badge and only an empty or absent one
  // leaves it out. In the value just the first space becomes a non-breaking one: "$ 1 250" keeps
  // "$" and "1" together but may still break before "250".
  const { statusIcon, statusColor, statusLabel, statusCount, statusValue } = itemUIData;
  return (
    <View style={styles.tile}>
      <Icon set="feather" name={statusIcon} color={statusColor} />
      <View style={styles.status}>
        <AppText tone="inverse" style={styles.label}>
          {statusLabel}
        </AppText>
        {!!statusCount && (
          <AppText kind="label" tone="inverse" style={styles.count}>
            {statusCount}
          </AppText>
        )}
      </View>
      <AppText kind="heading" tone="inverse" style={styles.value}>
        {/* The symbol stays on the line of its amount. */}
        {String(statusValue ?? '').replace(' ', '\u00a0')}
      </AppText>
    </View>
  );
}

/**
 * The middle part takes the room that icon and value leave, and wraps, so a badge that doesn't fit
 * beside its label moves below it. The value stops at 60% of the tile, which keeps room for the
 * label beside a long amount.
 */
const styles = StyleSheet.create({
  card: { gap: dimension.verticalSmall, padding: dimension.verticalDefault },
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.verticalDefaultSmall,
    minHeight: 56,
    padding: dimension.verticalDefault,
    borderRadius: dimension.border.medium,
    backgroundColor: colors.rowRecord,
  },
  status: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: dimension.horizontalSmall },
  label: { flexShrink: 1 },
  count: { overflow: 'hidden', paddingVertical: 4, paddingHorizontal: 8, borderRadius: 8, backgroundColor: colors.rowCount },
  value: { maxWidth: '60%', textAlign: 'right' },
  createText: { paddingHorizontal: dimension.horizontalSmall, textAlign: 'center' },
  create: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    marginTop: dimension.verticalExtraSmall,
    borderRadius: dimension.border.medium,
    backgroundColor: colors.orange,
  },
});
