/*
 * Adds a unit of measurement or edits one through SmallForm. Only the name is required; the
 * description may stay empty and is sent as an empty string.
 */
import { required } from '@/component/form/useForm';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { UnitOfMeasurementRepository } from '@/features/product/data/UnitOfMeasurementRepository';
import { SmallForm } from './SmallForm';

const repository = new UnitOfMeasurementRepository();

export function CreateUnitOfMeasurementScreen({ route: { params } }: ScreenProps<'CreateUnitOfMeasurementScreen'>) {
  // When present, it fills the fields and supplies the id for the update. When absent, both fields
  // start empty and saving creates a new unit.
  const edited = params.initialData;
  return (
    <SmallForm
      title={edited ? 'edit_uom' : 'add_uom'}
      isNew={!edited}
      start={{ name: edited?.name ?? '', description: edited?.description ?? '' }}
      fields={{ name: { label: 'name', isSingleLine: true }, description: { label: 'description' } }}
      checks={{ name: required(strings('name_is_empty_error')) }}
      alertTitle="alert"
      save={(unit) => (edited ? repository.updateUOM(edited.id, unit) : repository.saveUOM(unit))}
      callback={params.callbackRefresh}
    />
  );
}
