/*
 * Reads and writes the notes of deals and contacts under one path. Reading needs the owner's id
 * together with its kind, as the id alone doesn't tell a deal from a contact, while changing and
 * deleting go by the note's own id.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { Note, NoteBody, NoteComponent } from './records';

export class NotesApiClient extends BaseApiClient {
  getPath() {
    return 'crm/notes';
  }

  getDealNotes(dealId: number) {
    return this.getNotes(dealId, 'deal');
  }

  getContactNotes(contactId: number) {
    return this.getNotes(contactId, 'contact');
  }

  createNote(body: NoteBody) {
    return this.post<unknown>('', body, { mayBeEmpty: true });
  }

  updateNote(id: number, body: NoteBody) {
    // The result may be undefined even on success.
    return this.put<Note | undefined>(`/${id}`, body, { field: 'content', mayBeEmpty: true });
  }

  /** A deal's note too. */
  deleteContactNote(id: number) {
    return this.remove<unknown>(`/${id}`);
  }

  private getNotes(id: number, component: NoteComponent) {
    return this.getByQuery<Note[]>(`?component_id=${id}&component_name=${component}`, { list: true });
  }
}
