import { strings } from '@/core/localisation/strings';
import { InScreenLoader } from './InScreenLoader';
import { TryAgain } from './TryAgain';

/** Stands in place of what has not arrived: the loader, and after a failure the offer to try again. */
export function Awaited({ retry }: { retry?(): void }) {
  return retry ? <TryAgain message={strings('not_loaded')} onPress={retry} /> : <InScreenLoader />;
}
