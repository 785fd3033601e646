/*
 * Draws the card that leads on from a document, in one of three forms chosen by its type. An order
 * or an invoice gets a single row, while an offer gets a box with its linked documents and the
 * buttons to make more. Nothing is decided here about where a tap goes: `onPress` reports the
 * direction and the linked document, if one was tapped.
 */
import { isBillDocument, isOffer, natureOf } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { hasPermissionFor, hasViewPermission, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import type { ActionDetails } from '@/features/documentViewer/data/ViewDataProvider';
import { type ActionItem, becomesOrder } from '@/features/documentViewer/data/viewDesigns';
import { Box, BoxButton, LinkRow } from './boxes';

interface ActionCardProps {
  details: ActionDetails;
  prefix: string;
  /**
   * `item` is given when an existing linked document was tapped; without it the tap asks for a new
   * one.
   */
  onPress(toSalesOrder: boolean, item?: ActionItem): void;
}

/** The document's next step: the document that follows it, or its payment. */
export function ActionCard(props: ActionCardProps) {
  const { details, prefix, onPress } = props;
  const { type, actionText, actionCompleted, hasAccess } = details;
  // The press is wrapped so that the touch event doesn't arrive as `toSalesOrder`.
  const button = { label: actionText, onPress: () => onPress(false), testID: `${prefix}DocumentAction` };
  if (isOffer(type)) return hasAccess && <OfferCard {...props} />;
  // A completed order stays open to the tap even without access.
  if (natureOf(type).stage === 'order') return <LinkRow {...button} icon="description" state={hasAccess || actionCompleted ? undefined : 'barred'} />;
  // Without access a bill loses its row altogether, while a sales invoice keeps a barred one.
  if (isBillDocument(type) && !hasAccess) return null;
  const state = hasAccess ? undefined : 'barred';
  // 'done' goes before 'barred'.
  return <LinkRow {...button} icon="payments" state={actionCompleted ? 'done' : state} />;
}

/** A quotation that has begun with orders, or with invoices, goes on with these. */
function OfferCard({ details: { type, actionText, actionCompleted, actionItems = [] }, prefix, onPress }: ActionCardProps) {
  // The first linked document sets the course: with a `linkedSO` only the sales order button
  // remains, without one only the other.
  const [first] = actionItems;
  // Asked only while nothing is linked yet; then both buttons can stand side by side.
  const mayOrder = becomesOrder(type) && hasPermissionFor(PERMISSIONS_BY_MODULE.QUOTATION.VIEW);
  return (
    <Box>
      {actionItems.map((item) => (
        <BoxButton
          key={item.documentSequenceCode}
          icon="description"
          label={item.documentCode}
          state={hasViewPermission(item.documentType) ? undefined : 'barred'}
          onPress={() => onPress(!!item.linkedSO, item)}
          testID={`${prefix}LinkedDocumentAction`}
        />
      ))}
      {!actionCompleted && !first?.linkedSO && (
        <BoxButton icon="note-add" label={actionText} onPress={() => onPress(false)} testID={`${prefix}DocumentAction`} />
      )}
      {!actionCompleted && (first ? !!first.linkedSO : mayOrder) && (
        <BoxButton icon="note-add" label={strings('generate_sales_order')} onPress={() => onPress(true)} testID={`${prefix}SalesOrderAction`} />
      )}
    </Box>
  );
}
