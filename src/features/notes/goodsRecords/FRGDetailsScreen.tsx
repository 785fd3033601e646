/*
 * Shows one goods record as a short list of facts above a table of its products. Everything comes
 * from the route's params, so nothing is loaded here and the record is as fresh as the list it was
 * opened from. The document type picks the side, which names the keys and labels to read. Heading
 * and product rows go through the same `Columns`, which keeps them aligned.
 */
import { FlatList, StyleSheet } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { FactLine } from '@/component/text/FactLine';
import { getAddressString } from '@/core/format/address';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { dimension } from '@/core/theme/ThemeConstants';
import { goodsSideOf, goodsSides } from '@/features/documents/data/GoodsSide';
import { displayDateOf, getDetailsItems } from '../data/goodsRecords';

/** One fulfilment or goods receipt, with its products. */
export function FRGDetailsScreen({ route: { params } }: ScreenProps<'FRGDetailsScreen'>) {
  const { data: record, documentType, billTo, shipTo } = params;
  const side = goodsSides[goodsSideOf(documentType)];
  // An address of nothing but blanks trims to an empty string, and the filter then drops its row,
  // label included.
  const facts = [
    { name: strings(side.dateLabel), value: displayDateOf(record, side) },
    { name: strings('bill_to'), value: getAddressString(billTo).trim() },
    { name: strings('ship_to'), value: getAddressString(shipTo).trim() },
  ].filter(({ value }) => value);

  // Passed as the list's header, so the facts scroll away together with the rows.
  const head = (
    <>
      {facts.map((fact) => (
        <ListRow key={fact.name}>
          <FactLine {...fact} style={styles.fact} />
        </ListRow>
      ))}
      <Columns productName={strings('products')} required={strings('required_')} committed={strings('committed')} weight="bold" />
    </>
  );
  return (
    <ScreenFrame title={record[side.codeKey]}>
      <FlatList
        data={getDetailsItems(record, side)}
        keyExtractor={(_, place) => String(place)}
        ListHeaderComponent={head}
        contentContainerStyle={pageColumn}
        renderItem={({ item }) => <Columns {...item} />}
      />
    </ScreenFrame>
  );
}

/**
 * The heading puts its labels where the rows have their quantities, hence text as well as numbers.
 */
interface ColumnsProps {
  productName?: string;
  required: string | number;
  committed: string | number;
  weight?: 'bold';
}

function Columns({ productName, required, committed, weight }: ColumnsProps) {
  return (
    <ListRow style={styles.columns}>
      <AppText kind="detail" weight={weight} style={styles.product}>
        {productName}
      </AppText>
      <AppText kind="detail" weight={weight} style={styles.required}>
        {required}
      </AppText>
      <AppText kind="detail" weight={weight} style={styles.committed}>
        {committed}
      </AppText>
    </ListRow>
  );
}

/**
 * The shares are 9, 5 and 6 of 20: the product gets 45 % of the width left beside the gaps, the
 * quantities 25 % and 30 %.
 */
const styles = StyleSheet.create({
  fact: { flex: 1 },
  columns: { gap: dimension.horizontalSmall },
  product: { flex: 9 },
  required: { flex: 5, textAlign: 'center' },
  committed: { flex: 6, textAlign: 'right' },
});
