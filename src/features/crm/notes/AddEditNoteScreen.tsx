/*
 * Takes the text of a note and either stores it in the CRM or hands it back to the screen that is
 * writing an activity. The form holds the text and has a check against an empty one; its `send`
 * then chooses between `onNoteChanged` and the presenter's `save`. `save` in turn creates a note
 * or changes the given one, with `noteSaved` as the step that tells the opener and closes the
 * screen.
 */
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { RouteParams, ScreenProps } from '@/core/navigation/routes';
import { mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { CRMRepository } from '../data/CRMRepository';
import type { Note } from '../data/records';
import { NoteInput } from './NoteInput';

class NotesPresenter extends Presenter<{ noteSaved(): void }> {
  private readonly repository = new CRMRepository();

  save(note: string, { edit, crmNote, component_id, isFromContact }: RouteParams<'AddEditNoteScreen'>) {
    const { repository } = this;
    const create = () => repository.createContactNoteNew({ component_id, component_name: isFromContact ? 'contact' : 'deal', note, attachments: [] });
    const { id } = crmNote ?? {};
    // Changing a note takes the edit flag, the note and its id together. If one of them is
    // missing, the text goes out as a new note, so `updateExistingNote` is never called without an
    // id.
    if (!edit || !crmNote || id === undefined) return this.send(create, this.view.noteSaved, { creates: true });
    // The update names the component that the note itself carries, while `read` searches the list
    // of the `component_id` from the route.
    const { component_id: on, component_name } = crmNote;
    const unchanged = (stored: Partial<Note>) => ({ note: stored.note ?? '' });
    const getAll = isFromContact ? repository.getContactNotesNew : repository.getDealNotes;
    // The note is looked up by id in the whole list of its contact or deal, and the result is
    // undefined once it is no longer there.
    const read = async () => mapped(await getAll(Number(component_id)), (notes) => notes.find((other) => other.id === id));
    const update = (text: { note: string }) => repository.updateExistingNote(id, { component_id: on, component_name, ...text, attachments: [] });
    return this.sendChange({ stored: crmNote, unchanged, changed: { note }, read, update }, this.view.noteSaved);
  }
}

/** Writes a note on a deal or a contact, or the note of an activity that is being written. */
export function AddEditNoteScreen({ route: { params } }: ScreenProps<'AddEditNoteScreen'>) {
  const close = useCloseScreen();
  const [presenter, work] = usePresenter(NotesPresenter, {
    noteSaved() {
      params.onNoteUpdated?.(true);
      close();
    },
  });
  const form = useForm({
    start: { note: (params.edit && params.crmNote?.note) || '' },
    checks: { note: (note) => !note && { title: strings('alert'), message: strings('note_cannot_be_empty') } },
    // During the writing of an activity nothing is sent from here: the opener gets the text and
    // has to keep it.
    send({ note }) {
      if (!params.isWhileCreatingActivity) return presenter.save(note, params);
      params.onNoteChanged?.(note);
      close();
    },
  });
  return (
    <ScreenFrame title={strings('Notes')} work={work} rightButtonIconName="done" onRightButtonClick={form.submit}>
      <NoteInput value={form.values.note} onChange={(note) => form.change({ note })} placeholder={strings('add_note_placeholder')} testID="noteInput" />
    </ScreenFrame>
  );
}
