/*
 * Opens the return of serials with 1,000 to choose from, and ticks one or all of them.
 */
import { signedIn } from '../e2e/guide/way';
import { AppModules } from '../src/core/constants/AppModules';
import type { BusinessDocument } from '../src/features/documents/data/BusinessDocument';

/**
 * The serials run from CB5-5000 to CB5-5999, which includes the CB5-5003 that is ticked.
 */
const advTrackingData = Array.from({ length: 1000 }, (_, unit) => ({ serialBatchNumber: `CB5-${5000 + unit}`, batchSizeAvailableForReturn: 1 }));
const documentType = AppModules.SalesInvoice;

/**
 * The stack is opened first with a document from the records; the second screen then gets its
 * serials as parameters, independent of that document's lines.
 */
const serials = signedIn()
  .open('ReturnsStack', ({ first }) => {
    const document = first<BusinessDocument & { code: string }>('documents', { documentSequenceCode: 'SPLIT-OUT' });
    return { documentType, documentCode: document.code, document };
  })
  .open('AdvancedTrackingReturnScreen', {
    documentType,
    data: { productCode: 'P-1', productName: 'Chai boiler', advancedTracking: 'SERIAL', advTrackingData },
  });

export default {
  'a tick among 1,000 serials': serials.tap('CB5-5003'),
  'ticking all of 1,000 serials': serials.tap('allSerials'),
};
