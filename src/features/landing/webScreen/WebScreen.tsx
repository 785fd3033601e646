import type { ScreenProps } from '@/core/navigation/routes';
import { WebScreenView } from './WebScreenView';

/** A page opened from elsewhere in the app. Returning here with another address opens that one. */
export function WebScreen({ route: { params } }: ScreenProps<'WebScreen'>) {
  return <WebScreenView key={params.appType} {...params} />;
}
