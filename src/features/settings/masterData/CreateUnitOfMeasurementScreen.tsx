import { required } from '@/component/form/useForm';
import { findInPages } from '@/core/lists/findInPages';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { mapped } from '@/core/network/result';
import type { UnitOfMeasurement } from '@/features/product/data/UnitOfMeasurementApiClient';
import { UnitOfMeasurementRepository } from '@/features/product/data/UnitOfMeasurementRepository';
import { SmallForm } from './SmallForm';

const repository = new UnitOfMeasurementRepository();
const valuesOf = (unit?: UnitOfMeasurement) => ({ name: unit?.name ?? '', description: unit?.description ?? '' });

async function read(id: number) {
  const unit = await findInPages(
    (page) => repository.getUOMList(page),
    (other) => other.id === id,
  );
  return mapped(unit, (found) => found && valuesOf(found));
}

export function CreateUnitOfMeasurementScreen({ route: { params } }: ScreenProps<'CreateUnitOfMeasurementScreen'>) {
  const edited = params.initialData;
  return (
    <SmallForm
      title={edited ? 'edit_uom' : 'add_uom'}
      start={valuesOf(edited)}
      fields={{ name: { label: 'name', isSingleLine: true }, description: { label: 'description' } }}
      checks={{ name: required(strings('name_is_empty_error')) }}
      alertTitle="alert"
      save={(unit) => (edited ? repository.updateUOM(edited.id, unit) : repository.saveUOM(unit))}
      read={edited && (() => read(edited.id))}
      callback={params.callbackRefresh}
    />
  );
}
