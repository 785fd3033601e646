/*
 * Draws the head of the document page: the customer, status badges, a link to the source document,
 * dates and amounts, and a row of round action buttons. All of it is read from `info`, which also
 * determines the buttons through `getActionButtons`. An opening invoice gets a badge of its own in
 * place of the goods status and has no buttons. Taps are only reported: the source link calls
 * `onSource`, and a button passes its action to `onAction`.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon, type IconName } from '@/component/picture/Icon';
import { AppText, TextSpan } from '@/component/text/AppText';
import { Chip, type ChipColour } from '@/component/text/Chip';
import { getDateFromDDMMYYString, getDisplayDate } from '@/core/format/dates';
import { convertCurrencyWithSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { hasViewPermission } from '@/core/permissions/permissions';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { LinkedDocument } from '@/features/documents/data/BusinessDocument';
import { getDesignByServerType } from '@/features/documents/data/DocumentDesign';
import { type DocumentInfoAction, getActionButtons } from '@/features/documentViewer/data/actions';
import { getStatusName, PurchaseOrderStatus, QuotationStatus } from '@/features/documentViewer/data/statuses';
import type { DocumentInfo } from '@/features/documentViewer/data/ViewDataProvider';

interface InfoBlockProps {
  info: DocumentInfo;
  symbol: string;
  /**
   * Null hides the link.
   */
  prefix: string;
  /** The document that this one was made from. */
  source: LinkedDocument | null;
  /**
   * Called without the source, so the receiver has to know which document is meant.
   */
  onSource(): void;
  onAction(action: DocumentInfoAction): void;
}

/** For whom, where it stands, when and how much, and what can be done with it. */
export function InfoBlock({ info, symbol, prefix, source, onSource, onAction }: InfoBlockProps) {
  const { status, frgStatus, isOpeningInvoice, docDate, dueDate, amount, dueAmount, taxInvoiceNo } = info;
  // The goods status is left out for a processed quotation and a billed purchase order, besides
  // opening invoices.
  const showsGoods = !isOpeningInvoice && status !== QuotationStatus.PROCESSED && status !== PurchaseOrderStatus.BILLED;
  // Dates arrive as text and are parsed before they are formatted for display.
  const day = (text?: string) => getDisplayDate(getDateFromDDMMYYString(text));
  // `dueAmount` is tested as an object, so a due amount of zero still has its place. The tax
  // invoice number is tested as text and vanishes when empty.
  return (
    <View style={styles.block}>
      <View style={styles.line}>
        <AppText kind="title" weight="bold" style={styles.shrinks} testID={`${prefix}CustomerNameText`}>
          {info.customerName}
        </AppText>
        {info.showRecurring && <Icon name="repeat" size={20} color={ApplicationTheme.secondary} />}
      </View>
      <View style={styles.badges}>
        <Badge text={getStatusName(status)} colour={info.statusColor} testID={`${prefix}StatusText`} />
        {showsGoods && <Badge text={frgStatus} colour={info.frgStatusColor} testID={`${prefix}FRGStatusText`} />}
        {isOpeningInvoice && <Badge text={strings('opening')} colour={colors.green} testID={`${prefix}OpeningText`} />}
      </View>
      {source && <SourceChip source={source} onPress={onSource} testID={`${prefix}LinkedDocument`} />}
      <View style={styles.columns}>
        <View style={styles.left}>
          <Fact icon="today" label={docDate.label} value={day(docDate.value)} testID={`${prefix}DocDate`} />
          <Fact icon="today" label={dueDate.label} value={day(dueDate.value)} testID={`${prefix}DueDate`} />
          {!!taxInvoiceNo && <Fact icon="tag" label={strings('tax_invoice_number')} value={taxInvoiceNo} testID={`${prefix}TaxInvoiceNo`} />}
        </View>
        <View style={styles.right}>
          <Fact label={amount.label} value={convertCurrencyWithSymbol(amount.value, symbol)} testID={`${prefix}Amount`} />
          {dueAmount && <Fact label={dueAmount.label} value={convertCurrencyWithSymbol(dueAmount.value, symbol)} testID={`${prefix}DueAmount`} />}
        </View>
      </View>
      {!isOpeningInvoice && <ActionRow info={info} prefix={prefix} onAction={onAction} />}
    </View>
  );
}

/** White words can't be read on these colours themselves. */
const chipColours: Record<string, ChipColour> = {
  [colors.grey6]: 'grey',
  [colors.green]: 'green',
  [colors.lightgreen]: 'green',
  [colors.orange]: 'yellow',
  [colors.blue]: 'blue',
};

/**
 * Having no text is normal, for instance with no goods status, and then no chip is drawn.
 */
function Badge({ text, colour, testID }: { text?: string | null; colour: string; testID: string }) {
  // The colour value itself is the key: `colors.orange` gives a yellow chip. Any colour not in the
  // table turns red, so a new status colour needs an entry there unless red is wanted.
  return text ? <Chip text={text} colour={chipColours[colour] ?? 'red'} testID={testID} /> : null;
}

function SourceChip({ source, onPress, testID }: { source: LinkedDocument; onPress(): void; testID: string }) {
  // The source bears the server's name for its type, which has to be translated into the app's
  // type before the permission can be looked up. Without permission the number can still be read,
  // but it loses its link colour and can't be tapped.
  const opens = hasViewPermission(getDesignByServerType(source.documentType)?.type ?? '');
  return (
    <Touchable disabled={!opens} onPress={onPress} hitSlop={8} style={styles.source} testID={testID}>
      <AppText kind="detail" tone={opens ? 'link' : 'secondary'}>
        {`${strings('linked_to')} - `}
        <TextSpan weight="semiBold">{source.documentSequenceCode}</TextSpan>
      </AppText>
    </Touchable>
  );
}

/** One without an icon is an amount, and stands at the right. */
function Fact({ icon, label, value, testID }: { icon?: IconName; label: string; value: string; testID: string }) {
  // The icon decides more than the picture: with one, the text may shrink within the left column;
  // without one, it is aligned to the end and the value is semi-bold.
  return (
    <View style={styles.line}>
      {icon && <Icon name={icon} size={20} />}
      <View style={icon ? styles.shrinks : styles.amount}>
        <AppText kind="caption" tone="secondary">
          {label}
        </AppText>
        <AppText weight={icon ? undefined : 'semiBold'} testID={testID}>
          {value}
        </AppText>
      </View>
    </View>
  );
}

/**
 * The window width from which the larger buttons are used. It is worked out once, when the module
 * loads, and grows with the theme's padding: a padding of 8 would give 258 + 112 = 370.
 */
const roomyFrom = 258 + 14 * dimension.padding;

function ActionRow({ info, prefix, onAction }: Pick<InfoBlockProps, 'info' | 'prefix' | 'onAction'>) {
  // The hook renders the row again when the window changes, so turning the device can change the
  // size. A width exactly at the limit already gets the larger buttons.
  const [size, iconSize] = useWindowDimensions().width < roomyFrom ? [35, 20] : [43, 26];
  // The buttons have no visible text, so the name goes into the label for screen readers. `testId`
  // is also the key and has to differ between the buttons of a row.
  return (
    <View style={styles.actions}>
      {getActionButtons(info).map(({ name, icon, action, testId }) => (
        <Touchable
          key={testId}
          aria-label={name}
          onPress={() => onAction(action)}
          hitSlop={6}
          style={[styles.action, { width: size, height: size }]}
          testID={prefix + testId}
        >
          <Icon name={icon} size={iconSize} color={colors.white} />
        </Touchable>
      ))}
    </View>
  );
}

/**
 * The radius of 22 is more than half of either button size, 35 or 43, which makes both round. A
 * larger button would need a larger radius. Width and height aren't set here, as `ActionRow` adds
 * them.
 */
const styles = StyleSheet.create({
  block: { gap: dimension.verticalSmall, paddingHorizontal: dimension.horizontalDefault },
  line: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall },
  shrinks: { flexShrink: 1 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  source: { alignSelf: 'flex-start', paddingVertical: 6, paddingHorizontal: 10, borderRadius: dimension.border.normal, backgroundColor: colors.chipBlue },
  columns: { flexDirection: 'row', gap: dimension.horizontalDefault, marginTop: dimension.verticalExtraSmall },
  left: { flex: 1, gap: dimension.verticalDefault },
  right: { alignItems: 'flex-end', gap: dimension.verticalDefault },
  amount: { alignItems: 'flex-end' },
  actions: { flexDirection: 'row', justifyContent: 'space-evenly', marginTop: dimension.verticalSmall, marginBottom: dimension.verticalExtraSmall },
  action: { alignItems: 'center', justifyContent: 'center', borderRadius: 22, backgroundColor: ApplicationTheme.secondary },
});
