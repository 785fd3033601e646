/*
 * Shows the notes of a deal or a contact as a section with an optional add button. It keeps no
 * state: rows, loading, retry and the actions come from `useNotes`, whose result the caller passes
 * in. A press on a row or on its close button goes straight back to that hook with the note
 * concerned.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { ListRow } from '@/component/list/ListRow';
import { AppText } from '@/component/text/AppText';
import { getDateToDisplayFrom_yyyy_mm_dd__HH_MM_ss } from '@/core/format/dates';
import { getHtmlTagRemoved } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { fullNameOf } from '../data/common';
import type { Note } from '../data/records';
import { AddButton, DetailsSection } from '../details/DetailsSection';
import type { useNotes } from './useNotes';

/**
 * The add button calls `write` through a closure without an argument, because a note given to
 * `write` means editing that note; a press event passed along would be taken for one.
 */
export function NotesSection({ title, notes, canAdd }: { title: string; notes: ReturnType<typeof useNotes>; canAdd: boolean }) {
  return (
    <DetailsSection
      title={title}
      action={canAdd && <AddButton text={strings('Add Note')} onPress={() => notes.write()} />}
      loading={notes.loading}
      retry={notes.retry}
      empty={!notes.rows.length && { icon: 'sticky-note-2', text: strings('Note list is empty') }}
    >
      <DealNotesList data={notes.rows} onClick={notes.write} onDelete={notes.remove} />
    </DetailsSection>
  );
}

function DealNotesList({ data, onClick, onDelete }: { data: Note[]; onClick(note: Note): void; onDelete(note: Note): void }) {
  // The close button is a sibling of the row and lies over its corner, so that pressing it asks
  // about deletion without also opening the note.
  return data.map((note) => (
    <View key={note.id} testID={`notes_${note.id}`}>
      <ListRow onPress={() => onClick(note)}>
        <View style={styles.texts}>
          <AppText kind="label" style={styles.besideButton}>
            {fullNameOf(note.owner_details)}
          </AppText>
          {!!note.createdAt && (
            <AppText kind="caption" tone="secondary" style={styles.besideButton}>
              {getDateToDisplayFrom_yyyy_mm_dd__HH_MM_ss(note.updated_at)}
            </AppText>
          )}
          <AppText kind="detail" numberOfLines={2}>
            {getHtmlTagRemoved(note.note)}
          </AppText>
        </View>
      </ListRow>
      <IconButton name="close" size={20} label={strings('icon_delete')} onPress={() => onDelete(note)} style={styles.remove} />
    </View>
  ));
}

/**
 * The icon is 20 wide and sits 4 from the right edge, so it covers the outer 24. The margin of 36
 * keeps the name and the date clear of it, while the note's text may use the full width.
 */
const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2 },
  besideButton: { marginRight: 36 },
  remove: { position: 'absolute', top: 0, right: 4 },
});
