/*
 * Lists taxes with their percentages and highlights the chosen one. Each row is sorted by its
 * codes while it is drawn: one with a code of either kind reports itself through `onTaxSelected`,
 * and one without becomes a chip that calls `onCustomTaxClick`. The choice is not stored here; it
 * comes in as `taxCode`, which is also the list's `extraData`, so that a new choice redraws the
 * rows.
 */
import { FlatList, StyleSheet } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ListRow } from '@/component/list/ListRow';
import { AppText } from '@/component/text/AppText';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';

/** A tax; or, with neither code, the row that asks for a tax of the user's own. */
export interface TaxRow {
  code?: string | null;
  taxCode?: string | null;
  name?: string | null;
  /**
   * A missing percentage is shown as 0.
   */
  percent?: number | string | null;
}

export interface TaxListViewProps<Row extends TaxRow> {
  dataSource: readonly Row[];
  /** The `code` of the tax that is chosen now. */
  taxCode?: string | null;
  onTaxSelected(tax: Row): void;
  /**
   * Without this handler a tap on the chip does nothing.
   */
  onCustomTaxClick?(): void;
}

export function TaxListView<Row extends TaxRow>({ dataSource, taxCode, onTaxSelected, onCustomTaxClick }: TaxListViewProps<Row>) {
  return (
    <FlatList
      data={dataSource}
      keyExtractor={(_, place) => String(place)}
      extraData={taxCode}
      initialNumToRender={20}
      showsVerticalScrollIndicator={false}
      ListEmptyComponent={<EmptyView message={strings('no_records_found')} />}
      testID="taxListView"
      renderItem={({ item: row }) => {
        // The name makes the test ids, so a tax named VAT is found as `taxListItemVAT`.
        const ids = { row: `taxListItem${row.name}`, name: `taxListItemNameText${row.name}` };
        // Both codes must be missing: a tax with a `code` but no `taxCode` is still an ordinary
        // one that can be chosen.
        if (!row.taxCode && !row.code) {
          return (
            <ListRow onPress={() => onCustomTaxClick?.()} style={styles.customRow} testID={ids.row}>
              <AppText kind="label" tone="inverse" style={styles.chip} testID={ids.name}>
                {row.name}
              </AppText>
            </ListRow>
          );
        }
        // The first check matters for a row that has only a `taxCode`. When nothing is chosen
        // either, undefined would equal undefined and the row would look chosen.
        const chosen = !!row.code && row.code === taxCode;
        // `as const` keeps the literal types, so that the spread below fits the properties of
        // `AppText`.
        const look = chosen ? ({ kind: 'detail', weight: 'bold' } as const) : ({ kind: 'detail', tone: 'secondary' } as const);
        return (
          <ListRow onPress={() => onTaxSelected(row)} aria-selected={chosen} style={styles.row} testID={ids.row}>
            <AppText {...look} style={styles.name} testID={ids.name}>
              {row.name}
            </AppText>
            <AppText {...look}>{withOwnPoint(row.percent ?? 0)}%</AppText>
          </ListRow>
        );
      }}
    />
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48 },
  name: { flex: 1 },
  customRow: { borderBottomWidth: 0 },
  chip: {
    overflow: 'hidden',
    paddingVertical: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalDefault,
    borderRadius: dimension.border.large,
    backgroundColor: ApplicationTheme.secondary,
  },
});
