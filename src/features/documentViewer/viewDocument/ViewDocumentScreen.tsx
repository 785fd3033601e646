import { StackActions } from '@react-navigation/native';
import { useState } from 'react';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { useCloseScreen, whenBack } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { device } from '@/platform/device';
import { DocumentInfoActions } from '../data/actions';
import { getDocumentViewProvider } from '../data/viewDesigns';
import { DocumentActionsPresenter, type ViewerView } from './DocumentActionsPresenter';
import { DocumentPage } from './sections/DocumentPage';
import { ViewerSheets } from './ViewerSheets';

/** Shows a saved document of any of the six types, and takes it further. */
export function ViewDocumentScreen({ navigation, route }: ScreenProps<'ViewDocumentScreen'>) {
  const [params] = useState(route.params);
  const close = useCloseScreen();
  // A second tap finds the viewer covered already, and opens nothing.
  const push: ViewerView['push'] = (name, given) => navigation.isFocused() && navigation.dispatch(StackActions.push(name, given as object | undefined));
  const [presenter, work] = usePresenter(
    { create: (view: ViewerView) => new DocumentActionsPresenter(view, params) },
    { push, whenBack: (then) => whenBack(navigation, then), close },
    (opened) => opened.getDocument(),
  );
  const state = useStore(presenter.state);
  const { shown } = state;
  const info = shown?.viewData.documentInfo;
  // An opening balance has no lines: the editor would show it as empty, and save it so.
  const mayEdit = info?.showEdit && !info.isOpeningInvoice;
  // iPhones keep their swipe while there is nothing to tell on leaving.
  useOwnBack(state.changed || device.system !== 'ios', presenter.back);

  return (
    <ScreenFrame
      title={shown?.document.documentSequenceCode}
      onBack={presenter.back}
      rightButtonIconName={mayEdit ? 'edit' : undefined}
      onRightButtonClick={() => presenter.act(DocumentInfoActions.EDIT)}
      rightButton2IconName={info?.showDelete ? 'delete' : undefined}
      onRightButton2Click={() => presenter.act(DocumentInfoActions.DELETE)}
      testIdPrefix={getDocumentViewProvider(params.type).testIdPrefix}
      work={state.uploading ? { ...work, sending: true } : work}
      inScreenLoader={!shown}
    >
      {shown && <DocumentPage shown={shown} added={state.added} presenter={presenter} />}
      {info && <ViewerSheets info={info} state={state} presenter={presenter} />}
    </ScreenFrame>
  );
}
