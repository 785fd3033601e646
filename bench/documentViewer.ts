/*
 * Lengthens one quotation in the demo's records to 100 lines before the viewer opens it, then
 * scrolls through it.
 */
import { AppModules } from '@/core/constants/AppModules';
import { viewing } from '../e2e/documentViewer/viewing';
import { signedIn } from '../e2e/guide/way';

const tender = { documentSequenceCode: 'TENDER-40' };

const lengthened = signedIn().given(({ first }) => {
  const quotation = first<{ documentSequenceCode: string; quotationItemDtoList: object[] }>('documents', tender);
  const lines = quotation.quotationItemDtoList;
  // The existing lines are repeated in turn: with three of them, index 4 copies the second. New
  // ids and line numbers from 1 to 100 keep the copies apart.
  quotation.quotationItemDtoList = Array.from({ length: 100 }, (_, index) => ({ ...lines[index % lines.length], id: index + 1, lineNumber: index + 1 }));
});
const long = viewing(lengthened, AppModules.Quotation, tender);

export default {
  'opening a document of 100 lines': long,
  'scrolling through 100 lines': long.scroll(),
};
