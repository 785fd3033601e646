/*
 * Shows the holidays in the common register list, which is read-only unless the route's `editable`
 * is set.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { RegisterList } from './RegisterList';
import { holidays } from './registers';

export default function HolidayListScreen({ route }: ScreenProps<'HolidayListScreen'>) {
  return <RegisterList register={holidays} readOnly={!route.params.editable} />;
}
