/*
 * Joins the note design for the document type in the route's params with the shared form of open
 * items, and passes on the document and the save callback.
 */
import { OpenItemsForm } from '@/component/openItems/OpenItemsForm';
import type { ScreenProps } from '@/core/navigation/routes';
import { applyNoteDesign } from './applyNoteDesign';

export function ApplyNoteScreen({ route: { params } }: ScreenProps<'ApplyNoteScreen'>) {
  return <OpenItemsForm design={applyNoteDesign(params.type)} document={params.data} onSaved={params.callbackPayment} />;
}
