/*
 * Hands the shared open-items form the offset design for the route's document type, the document
 * and the callback for saving.
 */
import { OpenItemsForm } from '@/component/openItems/OpenItemsForm';
import type { ScreenProps } from '@/core/navigation/routes';
import { offsetDesign } from './offsetDesign';

export function DocumentOffsetScreen({ route: { params } }: ScreenProps<'DocumentOffsetScreen'>) {
  return <OpenItemsForm design={offsetDesign(params.data.documentType)} document={params.data.document} onSaved={params.callbackOffsetData} />;
}
