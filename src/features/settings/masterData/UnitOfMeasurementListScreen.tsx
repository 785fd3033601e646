/*
 * Sets up the list of units of measurement for the shared list screen. The repository gets the
 * callback for cached pages, the search runs on the device, and units generated by the system are
 * locked. Edited units reach the form as its initial data.
 */
import { displayError } from '@/core/errors/showErrors';
import type { UnitOfMeasurement } from '@/features/product/data/UnitOfMeasurementApiClient';
import { UnitOfMeasurementRepository } from '@/features/product/data/UnitOfMeasurementRepository';
import { getUOMListActions } from '../data/listActions';
import { formAt, type MasterDataDesign } from './MasterDataDesign';
import { MasterDataList } from './MasterDataList';

const repository = new UnitOfMeasurementRepository();

const units: MasterDataDesign<UnitOfMeasurement> = {
  name: 'units',
  title: 'UOM',
  options: { limit: 1000 },
  getPage: ({ page }, showCached) => repository.getUOMList(page, showCached),
  // Either text may match, so 'plywood' finds a unit named Chest whose description mentions it.
  search: ({ name, description }) => [name, description],
  keyOf: ({ id }) => id,
  content: ({ name, description }) => ({ title: name, details: [description] }),
  // Only a truthy flag yields a text, and with it the alert in place of the sheet.
  lock: ({ isSystemGenerated }) => isSystemGenerated && 'delete_edit_UOM_error',
  actions: getUOMListActions,
  deletion: { question: 'delete_uom_message', request: ({ id }) => repository.deleteUOM(id) },
  onRefused: displayError,
  form: formAt('CreateUnitOfMeasurementScreen', (callbackRefresh, initialData) => ({ initialData, callbackRefresh })),
};

export const UnitOfMeasurementListScreen = () => <MasterDataList design={units} />;
