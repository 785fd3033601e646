/*
 * Ties the designer together. The screen fixes the page width and has the presenter load the form;
 * only then is the inner view mounted, which creates the editor from the loaded template. Page and
 * tools both draw from that editor's state and send their changes to it. The button at the top
 * right saves the template while designing, and prints or shares when the form came with an
 * option.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, type View } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import type { Work } from '@/core/screen/Presenter';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { DesignerEditor } from './DesignerEditor';
import { DesignerPage } from './DesignerPage';
import { DesignerTools } from './DesignerTools';
import { DocumentDesignerPresenter, type OpenedForm } from './DocumentDesignerPresenter';

/** Lays out the printed form of a type of document, or prints or shares a document through it. */
export function DocumentDesignerScreen() {
  const close = useCloseScreen();
  // The form's positions hold for one width: that of the device held upright, so that the whole page fits however it is held.
  const window = useWindowDimensions();
  // The state keeps its first value, so turning the device later changes nothing: a window of 800
  // by 360 gives 360 either way.
  const [width] = useState(Math.min(window.width, window.height));
  const [form, showForm] = useState<OpenedForm>();
  const onSaved = () => showSingleActionAlertDialog(strings('information'), strings('this_document_designer_template_is_saved'), strings('ok'), close);
  const [presenter, work] = usePresenter(DocumentDesignerPresenter, { showForm, onSaved }, (opened) => opened.open(width));
  if (!form) return <ScreenFrame title={strings('document_designer')} work={work} inScreenLoader />;
  return <DocumentDesignerView form={form} width={width} presenter={presenter} work={work} />;
}

interface DocumentDesignerViewProps {
  form: OpenedForm;
  width: number;
  presenter: DocumentDesignerPresenter;
  work: Work;
}

function DocumentDesignerView({ form, width, presenter, work }: DocumentDesignerViewProps) {
  const { manager, option, data } = form;
  // The editor is created once, from the template present at the first render. A different form
  // would need this view to be mounted anew.
  const [editor] = useState(() => new DesignerEditor(form.template, width));
  const state = useStore(editor.state);
  const page = useRef<View>(null);

  // Compared by identity, so an edit counts as unsaved only if the editor replaces the template
  // object, and a mere selection must leave that object alone.
  useUnsaved(() => state.template !== form.template);

  // Clears the selection before anything is stored or photographed. The template saved is the one
  // from the render in which the button was pressed.
  const finish = () => {
    editor.select();
    if (!option) presenter.save(manager.selectedModule, state.template);
    else if (page.current) presenter.putOut(page.current, option);
  };

  // Scrolling is off during a drag, as the scroll view could otherwise take over the gesture.
  return (
    <ScreenFrame
      title={data ? data.record.documentCode : manager.getHeaderTitle()}
      work={work}
      rightButtonTextName={strings(option ? captions[option] : 'save')}
      onRightButtonClick={finish}
      panelStyle={styles.panel}
    >
      <ScrollView scrollEnabled={!state.dragging} keyboardShouldPersistTaps="handled" contentContainerStyle={[styles.paper, { width }]}>
        <DesignerPage ref={page} form={form} editor={editor} state={state} />
      </ScrollView>
      {!option && <DesignerTools editor={editor} state={state} systemFields={manager.getSystemFields()} />}
    </ScreenFrame>
  );
}

/**
 * The keys have to cover each option a form can be opened with, and the values are keys of
 * translated texts.
 */
const captions = { PRINT: 'print', SHARE: 'share' } as const;

const styles = StyleSheet.create({
  panel: { overflow: 'hidden' },
  paper: { alignSelf: 'center' },
});
