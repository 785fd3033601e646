import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { strings } from '@/core/localisation/strings';
import { type OnError, Presenter } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { CRMRepository } from '../data/CRMRepository';
import type { Note, NoteComponent } from '../data/records';

class NoteListPresenter extends Presenter<{ showNotes(notes: Note[]): void }> {
  private readonly repository = new CRMRepository();

  fetchNotes(component: NoteComponent, id: number) {
    const request = () => (component === 'deal' ? this.repository.getDealNotes(id) : this.repository.getContactNotesNew(id));
    this.load(request, this.view.showNotes, { key: 'notes', onError: 'silent', catchesUp: true });
  }

  deleteNote(note: Note, then: () => void, onError?: OnError) {
    return this.send(() => this.repository.deleteContactNoteNew(note.id), then, { onError });
  }
}

/** The notes of a deal or a contact, loaded when the screen opens, for `NotesSection`. `onError` shows a failed deletion. */
export function useNotes(component: NoteComponent, id: number, onError?: OnError) {
  const navigation = useNavigation();
  const [notes, showNotes] = useState<Note[]>();
  const [presenter, work] = usePresenter(NoteListPresenter, { showNotes }, (opened) => opened.fetchNotes(component, id));
  /** The old note goes before the new one has come: opened again meanwhile, it would be edited as it was. */
  const refresh = (changed?: Note) => {
    showNotes((all) => {
      const others = all?.filter((note) => note.id !== changed?.id);
      return others?.length ? others : undefined;
    });
    presenter.fetchNotes(component, id);
  };
  return {
    rows: notes ?? [],
    loading: !notes || work.sending,
    retry: work.failedKeys.includes('notes') ? presenter.retryLoads : undefined,
    /** Without a note: a new one. */
    write: (crmNote?: Note) =>
      navigation.navigate('AddEditNoteScreen', {
        edit: !!crmNote,
        crmNote,
        component_id: id,
        isFromContact: component === 'contact',
        onNoteUpdated: () => refresh(crmNote),
      }),
    remove: (note: Note) =>
      askToConfirm({
        title: strings('confirm'),
        message: strings('are_you_sure_you_want_to_delete_this_note'),
        onYes: () => presenter.deleteNote(note, () => refresh(note), onError),
      }),
  };
}
