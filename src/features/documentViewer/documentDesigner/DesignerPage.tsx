/*
 * Draws the designer's page, both while a form is being laid out and when a document is put
 * through it. From back to front it holds a background that clears the selection, the fixed parts
 * with the amounts, the signature and footer, and then the template's elements, placed freely.
 * Template and selection arrive through `state`, and touches go back as calls on the editor, which
 * leads to a new `state`. The page itself remembers only the measured heights of its texts,
 * because they decide how far down the amounts begin.
 */
import { type Ref, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { AppText } from '@/component/text/AppText';
import { taxesIn } from '@/core/constants/countryRules';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import { colors } from '@/core/theme/ThemeConstants';
import { getFieldLabel } from '@/features/documents/data/lines/lineTexts';
import { columnLayouts, type DesignerEditor, type DesignerState } from './DesignerEditor';
import type { OpenedForm } from './DocumentDesignerPresenter';
import type { DocumentDesigner } from './DocumentDesignerUtil';
import { highlight } from './DragContainer';
import { Banner, FormPicture } from './drawings';
import { DraggableImage, DraggableText } from './elements';
import { type LineRow, lineRows, priced, totalRows } from './pageRows';

interface DesignerPageProps {
  form: OpenedForm;
  editor: DesignerEditor;
  state: DesignerState;
  /**
   * The screen takes the picture for printing and sharing through this ref, so it must stay on the
   * root view. `collapsable={false}` there keeps Android from flattening that view away, which
   * would leave nothing to photograph.
   */
  ref: Ref<View>;
}

/**
 * Height of the banner's strip and also the depth at which the details start. An element's y
 * counts from the top of the page, so this is subtracted to get its depth within the details.
 */
const headerHeight = 100;
/**
 * None of these contains "Module", so renaming tokens for a type of document leaves them as they
 * are and they can be compared with `systemField` directly.
 */
const addresses = ['#Bill To#', '#Ship To#', '#Tenant Billing Address#', '#Tenant Shipping Address#'];

/** The form: what is fixed on it, and over that the user's elements. With a document it takes no touches. */
export function DesignerPage({ form: { manager, data }, editor, state, ref }: DesignerPageProps) {
  const { banner, signature, elements } = state.template;
  // Heights of the texts by element id, reported through `onHeight`. An id is missing until its
  // text has been measured. When a height comes in unchanged the setter returns the same object,
  // so React has nothing to update and a repeated report can't keep the page rendering.
  const [heights, setHeights] = useState<Partial<Record<number, number>>>({});
  // A first estimate from the number of characters: an address of 100 gives 180, one of 50 gives
  // 90 and so stays at 115. Without a document the length counts as 0 and the result is 115.
  const leastHeight = Math.max(115, 1.8 * (data?.record.billingAddress?.length ?? 0));
  // An address that begins in the details ends in them, however many lines it takes.
  const addressEnds = elements.flatMap(({ id, y, ...element }) => {
    // The limit is the least height and not the final one, which depends on this very result. With
    // 115 the details end at 215, so an address at y 168 counts and one moved to y 230 doesn't
    // push the amounts down.
    const isWithin = element.kind === 'label' && element.systemField && addresses.includes(element.systemField) && y < headerHeight + leastHeight;
    // An address at y 168 that is 90 high ends at 158 within the details, which then grow from 115
    // to 158. One not yet measured counts as 0 high. The empty array makes `flatMap` drop the
    // other elements.
    return isWithin ? y + (heights[id] ?? 0) - headerHeight : [];
  });
  // `leastHeight` is also the answer when no address lies in the details, since `addressEnds` is
  // then empty.
  const detailsHeight = Math.max(leastHeight, ...addressEnds);
  return (
    <View
      ref={ref}
      collapsable={false}
      onLayout={({ nativeEvent }) => editor.measurePage(nativeEvent.layout.height)}
      pointerEvents={data ? 'none' : 'auto'}
      style={styles.page}
      testID="designerPage"
    >
      <Pressable accessible={false} onPress={() => editor.select()} style={StyleSheet.absoluteFill} testID="designerBackground" />
      <View style={styles.fixed}>
        <View style={styles.header}>
          <Banner index={banner} style={styles.banner} />
        </View>
        <View style={{ height: detailsHeight }} />
        <Amounts record={data?.record} isSale={manager.selectedModule !== 'PO'} layout={state.layout} />
      </View>
      {data && !signature && <View style={styles.spacer} />}
      {!!signature && (
        <View style={styles.signature}>
          <Pressable
            aria-label={strings('designer_tab_signature')}
            onPress={() => editor.pickSignature()}
            style={[styles.box, !data && styles.openBox]}
            testID="designerSignature"
          >
            <FormPicture picture={signature} />
          </Pressable>
          {!data && (
            <IconButton name="cancel" size={28} color={colors.red} label={strings('delete')} onPress={() => editor.switchSignature()} style={styles.remove} />
          )}
        </View>
      )}
      <AppText kind="tiny" tone="secondary" style={[styles.fixed, styles.footer]}>
        {'This is a computer generated document.\nPowered by Zelkora'}
      </AppText>
      {elements.map((element) => {
        // At most the element with the current id is selected, and only that one is told about
        // typing; the others get 0.
        const selected = element.id === state.currentId;
        if (element.kind === 'image') return <DraggableImage key={element.id} element={element} editor={editor} selected={selected} />;
        // A system field is looked up afresh on each render instead of showing its stored text, so
        // one template serves any document. While designing there is no data and the lookup gives
        // back the token itself.
        const text = element.systemField ? manager.getMappingData(element.systemField, data) : element.text;
        return (
          <DraggableText
            key={element.id}
            element={element}
            editor={editor}
            selected={selected}
            text={text}
            typing={selected ? state.typing : 0}
            onHeight={(height) => setHeights((before) => (before[element.id] === height ? before : { ...before, [element.id]: height }))}
          />
        );
      })}
      {!data && (
        <Touchable onPress={() => editor.nextLayout()} hitSlop={8} style={styles.layout} testID="designerLayout">
          <AppText kind="caption" tone="inverse">
            {strings('designer_layout')}
          </AppText>
        </Touchable>
      )}
    </View>
  );
}

/**
 * Draws the heading, the lines, the totals and the balance. `record` is absent while designing,
 * and `lineRows`, `totalRows` and `priced` are called all the same, so they have to cope without
 * it. `isSale` is false just for purchase orders and affects which labels are looked up.
 */
function Amounts({ record, isSale, layout }: { record?: DocumentDesigner; isSale: boolean; layout: number }) {
  const session = TokenManager.shared();
  const { splitByState } = taxesIn(session.getSelectedTenantCountry());
  // The organisation's own English labels are handed to the lookup, whatever language the app runs
  // in, along with a fallback text.
  const labelOf = (key: string, fallback: string) => getFieldLabel(key, fallback, session.getAppCustomization()?.customLabels?.customLabelPair?.en, isSale);
  const discount = labelOf('PRODUCTS.DISCOUNT', 'Discount');
  // Shaped like a line, so that `Line` draws headings and rows in the same columns. The quantity
  // is blank because a heading leaves out the small text under the name.
  const headings = { name: labelOf('PRODUCTS.TITLE', 'Item'), quantity: '', discount, tax: 'Tax', amount: labelOf('PRODUCTS.UNITPRICE', 'Amount') };
  return (
    <>
      <Line line={headings} layout={layout} isHeading />
      {[...lineRows(record, splitByState).entries()].map(([place, line]) => (
        <Line key={place} line={line} layout={layout} />
      ))}
      <View style={styles.totals}>
        {[...totalRows(record, discount).entries()].map(([place, { title, value }]) => (
          <View key={place} style={styles.total} testID="designerTotal">
            <AppText kind="caption" numberOfLines={1} style={styles.title}>
              {title}
            </AppText>
            <AppText kind="caption" weight="semiBold" style={styles.value}>
              {value}
            </AppText>
          </View>
        ))}
      </View>
      <View style={[styles.total, styles.balance]}>
        <AppText kind="label">Balance Due</AppText>
        <AppText kind="label" style={styles.value}>
          {priced(record, record?.dueAmount)}
        </AppText>
      </View>
    </>
  );
}

function Line({ line, layout, isHeading }: { line: LineRow; layout: number; isHeading?: boolean }) {
  // An index outside the list falls back to the first layout. A hidden column gives its width to
  // the item, which takes what is left: with discount and tax shown that is 100 - 22 - 18 - 25 =
  // 35%, with neither 75%.
  const { discount, tax } = columnLayouts[layout] ?? columnLayouts[0];
  const weight = isHeading ? 'semiBold' : undefined;
  // In the tax text a space before a digit or a minus becomes unbreakable, except right after a
  // colon. In "Tax: $ 5" the space between "$" and "5" is joined, while the one after the colon
  // may still break the line.
  return (
    <View style={[styles.line, isHeading && styles.heading]} testID="designerLine">
      <View style={styles.item}>
        <AppText kind="caption" weight="semiBold">
          {line.name}
        </AppText>
        {!isHeading && (
          <AppText kind="tiny" tone="secondary">
            {[line.quantity, line.hsn].filter(Boolean).join('\n')}
          </AppText>
        )}
      </View>
      {discount && (
        <AppText kind="caption" weight={weight} style={styles.discount}>
          {line.discount}
        </AppText>
      )}
      {tax && (
        <AppText kind={isHeading ? 'caption' : 'tiny'} weight={weight} style={styles.tax}>
          {/* A symbol stays with its amount. */}
          {line.tax.replace(/(?<!:) (?=[-\d])/g, '\u00a0')}
        </AppText>
      )}
      <AppText kind="caption" weight={weight} style={styles.amount}>
        {line.amount}
      </AppText>
    </View>
  );
}

/**
 * `fixed` lets touches through, so a tap on the banner or the amounts reaches the background and
 * clears the selection. The layout button has a place of its own: with details of 115 the heading
 * row spans 220 to 260, and the button, at 225 to 255, lies within it. Changing `headerHeight`,
 * the least height or the heading's margin means moving the button too.
 */
const styles = StyleSheet.create({
  page: { overflow: 'hidden', backgroundColor: colors.white },
  fixed: { pointerEvents: 'none' },
  header: { height: headerHeight, borderBottomWidth: 1, borderColor: colors.grey5 },
  banner: { height: 70 },
  line: { flexDirection: 'row', marginHorizontal: 15, paddingHorizontal: 7, paddingVertical: 8, borderBottomWidth: 1, borderColor: colors.grey5 },
  heading: { alignItems: 'center', height: 40, marginTop: 5, paddingVertical: 0, backgroundColor: colors.background },
  item: { flex: 1, gap: 2, paddingRight: 4 },
  discount: { width: '22%' },
  tax: { width: '18%' },
  amount: { width: '25%', textAlign: 'right' },
  totals: { marginTop: 8 },
  total: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 12, height: 25, paddingHorizontal: 25 },
  title: { flexShrink: 1 },
  value: { minWidth: 100, textAlign: 'right' },
  balance: { height: 35, marginTop: 15, marginHorizontal: 15, paddingHorizontal: 10, borderTopWidth: 2, borderBottomWidth: 2, borderColor: colors.grey4 },
  spacer: { height: 100 },
  signature: { alignSelf: 'flex-end', paddingTop: 16, paddingRight: 16 },
  box: { width: 100, height: 80 },
  openBox: { ...highlight, borderWidth: 3 },
  remove: { position: 'absolute', top: -4, right: -4 },
  footer: { paddingVertical: 12, textAlign: 'center' },
  layout: {
    position: 'absolute',
    left: 75,
    top: 225,
    minWidth: 70,
    height: 30,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: colors.grey2,
  },
});
