/*
 * Draws one row for each of the four lists from the data it is given, and reports taps through
 * callbacks without holding any state. Small helpers for titles, details and the menu button keep
 * the rows alike, and the packing and shipping rows share their line of status and cartons.
 * Optional values are passed straight to `Detail`, which draws nothing for an empty one, so the
 * rows need few checks of their own. Which status gets which text, colour or action is decided by
 * the status tables.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { PillButton } from '@/component/button/PillButton';
import { ListRow } from '@/component/list/ListRow';
import { Icon, type IconName } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { formatDateFromToFormat, getDisplayDate, getDisplayDateFormat } from '@/core/format/dates';
import { strings, type TextKey } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { saleKind } from '@/features/documents/data/DocumentDesign';
import { ZelkDocumentType } from '@/features/documents/data/ZelkDocumentType';
import type { PendingSalesDocument, PickList, PPSDocument } from '../data/PickPackShip';
import type { ZelkPickItemStatus } from '../data/pickPackShipStatuses';
import { documentActions, pickStatusNames, stepOf } from './statuses';

/**
 * Null, undefined and an empty text all give false, which React skips. Without the double negation
 * an empty string would itself become a child, and React Native wants strings inside a text
 * component.
 */
const Detail = ({ text }: { text?: string | null }) =>
  !!text && (
    <AppText kind="detail" tone="secondary">
      {text}
    </AppText>
  );

/**
 * May shrink, so that a long name gives way to what stands beside it.
 */
const Title = ({ text }: { text?: string | null }) => (
  <AppText kind="record" style={styles.shrinking}>
    {text}
  </AppText>
);

const More = ({ onPress }: { onPress(): void }) => (
  <IconButton name="more-vert" label={strings('more_actions')} onPress={onPress} style={styles.more} testID="more" />
);

export function PendingPickItemView({ pendingPickItem, onPress }: { pendingPickItem: PendingSalesDocument; onPress(): void }) {
  // A falsy `quantityAvailable`, such as 0 or none at all, is shown as insufficient. Without a
  // `shipByDate` the last detail is left out.
  const { code, type, documentSequenceCode, documentDate, contactName, quantityAvailable, shipByDate } = pendingPickItem;
  return (
    <ListRow onPress={onPress} testID={`pending_${code}`}>
      <View style={styles.lines}>
        <View style={styles.ends}>
          <Detail text={documentSequenceCode} />
          <Detail text={getDisplayDate(documentDate)} />
        </View>
        <Title text={contactName} />
        <View style={styles.ends}>
          <View style={styles.line}>
            <Chip text={strings(saleKind(type))} colour={type === ZelkDocumentType.QUOTATION ? 'blue' : 'yellow'} />
            {quantityAvailable ? <Chip text={strings('sufficient')} colour="green" /> : <Chip text={strings('insufficient')} colour="red" />}
          </View>
          <Detail text={shipByDate && `${strings('ship_by:')} ${getDisplayDate(shipByDate)}`} />
        </View>
      </View>
    </ListRow>
  );
}

/**
 * READY_TO_PICK is left out on purpose of the lookup below: a status without an entry gets the
 * empty grey ring.
 */
const circles: Partial<Record<ZelkPickItemStatus, IconName>> = { PICKING_IN_PROGRESS: 'contrast', PICKED: 'circle' };

export function PickItemView({ pickItem, onPick, onMore }: { pickItem: PickList; onPick(): void; onMore(): void }) {
  // A pick list that comes without a status is treated as ready to pick, so it shows the grey ring
  // and an active button.
  const { code, picklistStatus = 'READY_TO_PICK', createdDate, warehouse, ppsDocuments } = pickItem;
  // Only the first document is shown. If there is none, the title stays blank and the number is
  // filled with an empty text.
  const document = ppsDocuments?.[0];
  const circle = circles[picklistStatus];
  // The icon alone tells the status to the eye, so its wrapper carries the status name for screen
  // readers. The menu is there in every status, since a picked list can still be voided.
  return (
    <ListRow style={styles.close} testID={`pickList_${code}`}>
      <View accessible role="img" aria-label={pickStatusNames[picklistStatus]}>
        <Icon name={circle ?? 'radio-button-unchecked'} size={20} color={circle ? colors.black : colors.grey2} />
      </View>
      <View style={styles.columns}>
        <View style={styles.codes}>
          <Title text={document?.documentCode} />
          <Detail text={getDisplayDateFormat(createdDate)} />
          <Detail text={strings('pick_list_document', { number: document?.documentSequenceCode ?? '' })} />
        </View>
        <AppText kind="detail" style={styles.warehouse}>
          {warehouse?.name}
        </AppText>
      </View>
      {picklistStatus === 'PICKED' ? (
        // Keeps the button's room, whatever its word, so that the warehouses stand below one another.
        <View aria-hidden style={styles.unseen}>
          <PillButton text={strings('Pick')} onPress={onPick} disabled />
        </View>
      ) : (
        <PillButton text={strings('Pick')} onPress={onPick} testID="pick" />
      )}
      <More onPress={onMore} />
    </ListRow>
  );
}

/**
 * Gives a falsy value when there is no date, so that `Detail` leaves out the label as well.
 */
const dated = (label: TextKey, date?: string | null) => date && `${strings(label)} ${formatDateFromToFormat({ date })}`;

function StatusAndCartons({ document: { status, shipmentPackages } }: { document: PPSDocument }) {
  // A status without a step shows no chip. Missing packages show no count, but an empty array is
  // truthy and is counted as 0 cartons.
  const step = stepOf(status);
  return (
    <View style={styles.line}>
      {step && <Chip text={strings(step.text)} colour={step.colour} />}
      <Detail text={shipmentPackages && strings('carton_count', { count: shipmentPackages.length })} />
    </View>
  );
}

/**
 * The document's actions decide the right-hand side. READY_TO_PACK has none, so the row offers the
 * pack button; PACKED has two, so it offers the menu.
 */
export function PackRow({ document, onPack, onMore }: { document: PPSDocument; onPack(): void; onMore(): void }) {
  return (
    <ListRow testID={`pack_${document.documentCode}`}>
      <View style={styles.lines}>
        <Title text={document.documentSequenceCode} />
        <StatusAndCartons document={document} />
        <View style={styles.line}>
          <Detail text={dated('create_at', document.documentDate)} />
          <Detail text={dated('ship_by', document.shipByDate)} />
        </View>
      </View>
      {documentActions(document).length ? <More onPress={onMore} /> : <PillButton text={strings('pack_title')} onPress={onPack} testID="pack" />}
    </ListRow>
  );
}

/**
 * Titled by the document's code, where the packing row uses its sequence code.
 */
export function ShipRow({ document, onMore }: { document: PPSDocument; onMore(): void }) {
  return (
    <ListRow testID={`ship_${document.documentCode}`}>
      <View style={styles.lines}>
        <Title text={document.documentCode} />
        <StatusAndCartons document={document} />
        <Detail text={dated('ship_by', document.shipByDate)} />
      </View>
      <More onPress={onMore} />
    </ListRow>
  );
}

/**
 * `codes` and `warehouse` start at 100 and 76 wide and grow from there, so the warehouse wraps
 * below once their column is narrower than 176 plus the gap. `unseen` hides by opacity because the
 * hidden button must still take up its room.
 */
const styles = StyleSheet.create({
  close: { gap: dimension.horizontalSmall },
  lines: { flex: 1, gap: 4, paddingVertical: 4 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: dimension.horizontalSmall },
  ends: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 4 },
  shrinking: { flexShrink: 1 },
  /** On a narrow phone the warehouse moves below the codes. */
  columns: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: dimension.horizontalSmall },
  codes: { flexGrow: 1, flexBasis: 100, gap: 4, paddingVertical: 4 },
  warehouse: { flexGrow: 1, flexBasis: 76 },
  unseen: { opacity: 0 },
  more: { marginRight: -12 },
});
