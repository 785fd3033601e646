/*
 * Hands the shared open-items form the apply-payment design for the route's document type, the
 * document itself and the callback to run on saving.
 */
import { OpenItemsForm } from '@/component/openItems/OpenItemsForm';
import type { ScreenProps } from '@/core/navigation/routes';
import { applyPaymentDesign } from './applyPaymentDesign';

export function ApplyPaymentScreen({ route: { params } }: ScreenProps<'ApplyPaymentScreen'>) {
  return <OpenItemsForm design={applyPaymentDesign(params.data.documentType)} document={params.data.document} onSaved={params.callbackOffsetData} />;
}
