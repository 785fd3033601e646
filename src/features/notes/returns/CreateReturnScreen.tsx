/*
 * Hosts the return form as a screen of its own, opened with lines and warehouses that were already
 * read. Saving goes through a ReturnPresenter built from the route's params.
 */
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { CreateReturnView } from './CreateReturnView';
import { ReturnPresenter } from './ReturnPresenter';

/** A further return of a document that has some. */
export function CreateReturnScreen({ route: { params } }: ScreenProps<'CreateReturnScreen'>) {
  const close = useCloseScreen();
  const [presenter, work] = usePresenter({ create: (view: object) => new ReturnPresenter(view, params) }, {});
  // Runs only after a successful save: the opener is told first, so that it can reload, and then
  // this screen closes.
  const onCreated = () => {
    params.callback();
    close();
  };
  return (
    <CreateReturnView
      lines={params.createData}
      warehouses={params.warehouse}
      documentType={params.documentType}
      onSave={(form, renewLines) => presenter.createNew(form, onCreated, renewLines)}
      rightButtonTextName={strings('save')}
      onBack={close}
      work={work}
    />
  );
}
