/*
 * Lets the user type amounts against a list of records and sends them as one settlement of a
 * document. The presenter loads the rows and the amount due and hands them back through the view
 * functions, while the form state holds rows and typed texts, matched by position. Total, warning
 * and amount due are worked out again at each drawing. A save first passes the form's check, then
 * the design builds the body and the presenter sends it. What differs between kinds of documents
 * comes from the design.
 */
import { useCallback, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { getAmountBreakupItem } from '@/component/document/DocumentSummaryItem';
import { EmptyView } from '@/component/feedback/EmptyView';
import { useForm } from '@/component/form/useForm';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { baseStyles, pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { useAnnouncement } from '@/component/text/useAnnouncement';
import { currencyCodeToSymbol, roundToScale, wholeAmountWithSymbol } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { dimension } from '@/core/theme/ThemeConstants';
import { OpenItemColumns, OpenItemRow } from './OpenItemRow';
import type { OpenDocument, OpenItemsDesign } from './OpenItemsDesign';
import { OpenItemsPresenter, type OpenItemsView } from './OpenItemsPresenter';

interface OpenItemsFormProps<Row, Document extends OpenDocument, Body> {
  /** Read once. */
  design: OpenItemsDesign<Row, Document, Body>;
  document: Document;
  onSaved(): void;
}

/** By the rows' positions: their numbers may repeat. */
type Typed = Record<number, string>;

/**
 * Pairs rows with texts by position. Untouched rows come along too, with an empty text and the
 * amount 0, so the design's problem and body must expect them.
 */
const entered = <Row,>({ rows, typed }: { rows: Row[]; typed: Typed }) =>
  rows.map((row, position) => ({ row, text: typed[position] ?? '', amount: toAmount(typed[position]) }));
/**
 * Rounded once, after adding, so that a binary remainder as in 0.1 + 0.2 = 0.30000000000000004
 * does not upset a comparison with the amount due. With nothing typed the sum is 0.
 */
const totalOf = (typed: Typed) => roundToScale(Object.values(typed).reduce((sum, text) => sum + toAmount(text), 0));

/** A whole screen: the contact's open records, an amount for each, and one request that sets them off against the document. */
export function OpenItemsForm<Row, Document extends OpenDocument, Body>(props: OpenItemsFormProps<Row, Document, Body>) {
  // State keeps the first design even if the owner passes a new object at each drawing. The
  // memoised rows and onType depend on this object staying the same.
  const [design] = useState(props.design);
  // Only the amount due is taken from this state. The other fields of the document keep coming
  // from the props.
  const [{ dueAmount }, showDue] = useState<OpenDocument>(props.document);
  const document = { ...props.document, dueAmount: roundToScale(toAmount(dueAmount)) };
  // True when something was due at opening and nothing is now, as when 500 has become 0. A
  // document that was opened with 0 due is left to the design's own check.
  const isSettledSince = document.dueAmount <= 0 && toAmount(props.document.dueAmount) > 0;
  const close = useCloseScreen();
  // Rows and amounts together: a save may wait for the newest rows, among which an amount has another position.
  const { values, change, supplement, submitTo } = useForm({
    start: { rows: [] as Row[], typed: {} as Typed },
    faults: 'alert',
    alertTitle: '',
    checks: { typed: (typed, all) => (isSettledSince ? strings('nothing_outstanding') : design.problem(entered(all), totalOf(typed), document)) },
  });
  const { rows } = values;
  // Hands over the rows alone. Texts are matched by position, so whoever changes the order of the
  // rows has to set the texts as well, as showNewest does.
  const showRows = (newest: Row[]) => supplement(() => ({ rows: newest }));
  /** What was typed stays with its record, unless that has given it since: a save whose answer was lost is not to be sent again. */
  const showNewest = (newest: Row[]) => {
    // A new array, from which the search below may remove entries without touching the form's
    // state.
    const before = rows.map((row, position) => ({ ...design.describe(row), text: values.typed[position] ?? '' }));
    const typed = newest.map((row) => {
      const { code, rest } = design.describe(row);
      // The first old row with the same code is taken out once matched, so repeated codes pair up
      // in order. If two rows "A-1" hold 10 and 20, the first new "A-1" gets 10 and the second 20;
      // without the removal both would get 10.
      const place = before.findIndex((other) => other.code === code);
      const [former] = place < 0 ? [] : before.splice(place, 1);
      // How much the record has gone down since it was last shown. With 100 left, 40 typed and now
      // 60 left, this is 40, equal to the text, so the text is cleared. With 70 left it is 30, and
      // the 40 stays. Rounding makes the equality dependable, since 0.3 - 0.1 is not exactly 0.2.
      const given = roundToScale(toAmount(former?.rest) - toAmount(rest));
      // A record that was not in the old list starts empty, and the text of one that has gone is
      // dropped with it.
      return !former || (given > 0 && given === toAmount(former.text)) ? '' : former.text;
    });
    // Spreading the array gives a record keyed by the new positions: an empty text and "40" become
    // the entries 0 and 1.
    change({ typed: { ...typed } });
    showRows(newest);
  };
  const [presenter, work] = usePresenter(
    { create: (view: OpenItemsView<Row>) => new OpenItemsPresenter(view, design) },
    { showRows, showNewest, showDue, close },
    (opened) => opened.open(document),
  );
  // Works on the values that submitTo hands in, not on those of this drawing, so that rows and
  // amounts in the body belong together even after a wait.
  const submit = () => submitTo((all) => presenter.save(design.body(entered(all), totalOf(all.typed), document), props.onSaved));
  // A hook has to run at every drawing, so this one is also called without a pressWindow. The
  // button then uses the plain submit.
  const submitOnce = useSingleTap(submit, design.pressWindow);
  // The same function at every drawing, also in browsers, or all rows would be redrawn.
  const onType = useCallback(
    (position: number, text: string) => {
      // Without accepts the result is undefined, which lets the keystroke through; only an
      // explicit false stops it. The update reads the latest texts from its argument, so onType
      // need not depend on them and stays the same from one keystroke to the next.
      if (design.accepts?.(rows[position] as Row, toAmount(text)) !== false) change(({ typed }) => ({ typed: { ...typed, [position]: text } }));
    },
    [design, rows, change],
  );

  const total = totalOf(values.typed);
  const warning = design.warning?.(total, document);
  useAnnouncement(warning);
  // The figures of the summary use the document's currency, while each row formats its own with
  // the currency of its record.
  const written = (amount: number) => wholeAmountWithSymbol(amount, currencyCodeToSymbol(document.currency));
  const isTable = design.rowLayout === 'line';
  // Built once for two places: above the table, even while that is empty, or below the cards, and
  // there only once rows exist.
  const sum = (
    <View style={[styles.page, styles.sum]}>
      {getAmountBreakupItem(strings('Outstanding'), written(document.dueAmount), 'openItemsOutstanding')}
      <View style={styles.total}>
        <AppText kind="heading">{design.texts.total}</AppText>
        <AppText kind="heading" tone={warning ? 'error' : 'primary'} testID="openItemsTotal">
          {written(total)}
        </AppText>
      </View>
      {!!warning && (
        <AppText kind="detail" tone="error" aria-live="polite" testID="openItemsWarning">
          {warning}
        </AppText>
      )}
    </View>
  );

  // Rows are keyed by position, so after showNewest the component at a position stays and receives
  // another record's values. The empty message waits until loading has ended, or it would show
  // before the first rows arrive.
  return (
    <ScreenFrame
      title={design.title}
      work={work}
      rightButtonTextName={design.save === 'text' ? strings('save') : undefined}
      rightButtonIconName={design.save === 'tick' && rows.length ? 'done' : undefined}
      onRightButtonClick={design.pressWindow ? submitOnce : submit}
    >
      {isTable && sum}
      {isTable && <View style={baseStyles.sectionDivider} />}
      {rows.length ? (
        <FlatList
          data={rows}
          extraData={values.typed}
          keyExtractor={(_, position) => String(position)}
          renderItem={({ item, index }) => (
            <OpenItemRow {...design.describe(item)} look={design} position={index} text={values.typed[index] ?? ''} onType={onType} />
          )}
          ListHeaderComponent={isTable ? <OpenItemColumns texts={design.texts} /> : undefined}
          initialNumToRender={isTable ? 12 : 6}
          maxToRenderPerBatch={4}
          windowSize={5}
          // Android would take the focus from a field that scrolls out of view.
          removeClippedSubviews={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.page}
        />
      ) : (
        !work.loading && <EmptyView icon="file" message={design.texts.empty} />
      )}
      {!isTable && rows.length > 0 && (
        <>
          <AppDivider />
          {sum}
        </>
      )}
    </ScreenFrame>
  );
}

/**
 * The page style goes to both the list's content and the summary, which keeps them in one column.
 */
const styles = StyleSheet.create({
  page: pageColumn,
  sum: { paddingHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalDefault },
  total: { flexDirection: 'row', justifyContent: 'space-between', gap: dimension.horizontalSmall, paddingVertical: 6 },
});
