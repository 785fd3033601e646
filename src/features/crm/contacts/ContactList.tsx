/*
 * Renders contacts as rows, either inside a page or as a paged list that scrolls, depending on
 * whether `list` is passed. The list component holds which row has its strip of actions open, so
 * at most one is open at a time, and each row only reports taps on its toggle. Taps travel from
 * the row to the caller's click listener; nothing here changes a contact. A picture component,
 * used by the rows, is exported for use elsewhere too.
 */
import { type ReactNode, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { RecordList } from '@/component/list/RecordList';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import type { ListOnView } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { CrmContact } from '../data/CrmContact';

/**
 * The mode decides whether a row gets a toggle at all. With `NonExpandable` no `onToggle` is
 * passed, so the row draws no button for more actions and nothing can open its strip.
 */
export const SelectionMode = { Expandable: 0, NonExpandable: 1 } as const;

/**
 * Only the tap on the row itself must be handled. The strip shows its three buttons whichever
 * handlers exist, and a button without a handler merely closes the strip.
 */
export interface ContactClickListener {
  onContactItemClick(contact: CrmContact): void;
  onCopyClick?(copy: CrmContact): void;
  onEditClick?(contact: CrmContact): void;
  onDeleteClick?(contact: CrmContact): void;
}

interface ContactListProps {
  contacts: CrmContact[];
  selectionMode: (typeof SelectionMode)[keyof typeof SelectionMode];
  clickListener: ContactClickListener;
  /** The paged list that the contacts are of. With it the rows scroll and ask for more; without it they are part of a page. */
  list?: ListOnView<CrmContact>;
  /** Of a paged list. */
  empty?: ReactNode;
}

export function ContactList({ contacts, selectionMode, clickListener, list, empty }: ContactListProps) {
  // Other rows close the strip.
  const [strip, setStrip] = useState<{ of: CrmContact; among: CrmContact[] }>();
  // The strip counts as open only while `contacts` is the very array it was opened in. After a
  // reload brings a new array, `among` no longer matches and the strip is closed without an effect
  // to reset it. A caller that builds a new array on each render would therefore close it each
  // time.
  const opened = strip?.among === contacts ? strip.of : undefined;
  // Rows are matched with `opened` by object identity, not by id. Tapping the toggle of the open
  // row clears the state; tapping another row's replaces it.
  const row = (contact: CrmContact) => (
    <ContactListItem
      key={contact.id}
      contact={contact}
      clickListener={clickListener}
      expanded={contact === opened}
      onToggle={selectionMode === SelectionMode.Expandable ? () => setStrip(contact === opened ? undefined : { of: contact, among: contacts }) : undefined}
    />
  );
  if (!list) return <View>{contacts.map(row)}</View>;
  // `rows` is overridden with `contacts`, so the objects drawn are the same ones that `opened` is
  // compared with. `empty` serves both as the empty and the not-found view.
  return <RecordList list={{ ...list, rows: contacts }} keyOf={({ id }) => String(id)} row={row} empty={empty} notFound={empty} onEndReachedThreshold={0.7} />;
}

interface ContactListItemProps {
  contact: CrmContact;
  clickListener: ContactClickListener;
  expanded: boolean;
  onToggle?(): void;
}

/**
 * Makes a deep copy through JSON, so that editing nested values of the copy leaves the listed
 * contact alone. `_id` is dropped and `id` stays; fields that are undefined vanish too: { _id:
 * 'x', id: 5, phone: undefined } becomes { id: 5 }.
 */
function copyOf({ _id, ...contact }: CrmContact): CrmContact {
  return JSON.parse(JSON.stringify(contact));
}

function ContactListItem({ contact, clickListener, expanded, onToggle }: ContactListItemProps) {
  // Wraps a strip action so that the strip closes first and the handler runs after. The strip's
  // buttons exist only while the row is expanded, so the toggle here closes it.
  const closing = (action: () => void) => () => {
    onToggle?.();
    action();
  };
  return (
    <View testID={`contacts_${contact.id}`}>
      <View style={styles.line}>
        <Touchable onPress={() => clickListener.onContactItemClick(contact)} style={styles.contact}>
          <ContactPicture contact={contact} size={dimension.avatar} />
          <View style={styles.texts}>
            <AppText kind="record" numberOfLines={2}>
              {contact.name}
            </AppText>
            {!!contact.phone && (
              <AppText kind="detail" tone="secondary">
                {contact.phone}
              </AppText>
            )}
          </View>
        </Touchable>
        {onToggle && <IconButton name="more-vert" label={strings('crm_more_actions')} onPress={onToggle} />}
      </View>
      {expanded && (
        <View style={styles.strip}>
          <IconButton
            name="content-copy"
            color={colors.buttonColor}
            label={strings('crm_copy')}
            onPress={closing(() => clickListener.onCopyClick?.(copyOf(contact)))}
            style={styles.texts}
          />
          <IconButton
            name="edit"
            color={colors.buttonColor}
            label={strings('icon_edit')}
            onPress={closing(() => clickListener.onEditClick?.(contact))}
            style={styles.texts}
          />
          <IconButton
            name="delete"
            color={colors.red}
            label={strings('icon_delete')}
            onPress={closing(() => clickListener.onDeleteClick?.(contact))}
            style={styles.texts}
          />
        </View>
      )}
      <AppDivider />
    </View>
  );
}

/** The contact's logo, or the icon of its type. */
export function ContactPicture({ contact: { logo, type }, size }: { contact: CrmContact; size: number }) {
  // Half the size as radius makes a circle: size 40 gives radius 20, and the icon inside is drawn
  // at 24.
  const circle = { width: size, height: size, borderRadius: size / 2 };
  if (logo) return <Image source={{ uri: logo }} style={[styles.picture, circle]} />;
  // An empty logo also ends up here. Every type but 'organization', a missing one included, gets
  // the person icon.
  return <Icon name={type === 'organization' ? 'business' : 'person'} size={size * 0.6} color={colors.grey2} style={[styles.picture, circle]} />;
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  contact: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalDefault,
    minHeight: 64,
    paddingHorizontal: dimension.horizontalDefault,
  },
  texts: { flex: 1 },
  strip: { flexDirection: 'row', backgroundColor: colors.surface },
  picture: { backgroundColor: colors.grey5 },
});
