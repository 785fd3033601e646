/*
 * Shows the files that came with the route and keeps the rows in step with the server. The
 * presenter replaces the whole list after a renewal, and takes out a single row once its deletion
 * has succeeded. The opener is told through `callbackOffsetData` whenever the user goes back, and
 * once more by the presenter if a deletion ends after that.
 */
import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { usePresenter } from '@/core/screen/usePresenter';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { DocumentAttachment } from '@/features/documents/data/BusinessDocument';
import { AttachmentListPresenter, type AttachmentListView } from './AttachmentListPresenter';

/** The files of one record: a tap opens one, the bin deletes it. */
export function AttachmentListScreen({ route: { params } }: ScreenProps<'AttachmentListScreen'>) {
  const close = useCloseScreen();
  // The route may carry null or no list at all; both begin as an empty list.
  const [attachments, showAttachments] = useState(params.attachments ?? []);
  // The presenter needs the type and the id of the record, hence the `create` function instead of
  // the bare class. `onDeleted` filters the rows as they are at that moment: a renewed list may
  // have arrived first, and then there is simply nothing left to take out.
  const [presenter, work] = usePresenter(
    { create: (view: AttachmentListView) => new AttachmentListPresenter(view, params.type, params.documentId) },
    { showAttachments, onDeleted: (deleted) => showAttachments((rows) => rows.filter(({ id }) => id !== deleted.id)) },
  );
  // The opener is told before the screen closes, whether or not anything was deleted.
  const back = () => {
    params.callbackOffsetData?.();
    close();
  };
  // Taken over from the start, so that the device's own back tells the opener just as the header's
  // button does.
  useOwnBack(true, back);
  const askToDelete = (attachment: DocumentAttachment) =>
    askToConfirm({
      title: strings('delete_file_question', { name: attachment.name }),
      // The callback is passed on for the case that the user leaves while the request is under
      // way. `back` has by then told the opener about a list that may still include the file.
      onYes: () => void presenter.deleteAttachment(attachment, params.callbackOffsetData),
    });

  // `extraData` is needed because a `FlatList` does not draw its rows again while its props stay
  // the same: without it, a change in `sendingKeys` alone would not disable or enable a bin.
  return (
    <ScreenFrame title={strings('attached_docs')} onBack={back} work={work}>
      <FlatList
        data={attachments}
        extraData={work.sendingKeys}
        contentContainerStyle={pageColumn}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <ListRow style={styles.row}>
            <Touchable onPress={() => presenter.openFile(item)} testID={`attachment_${item.id}`} style={styles.file}>
              <Icon set="feather" name="file" size={22} color={ApplicationTheme.textSecondary} />
              <AppText kind="record" numberOfLines={2} style={styles.name}>
                {item.name}
              </AppText>
            </Touchable>
            <IconButton
              name="delete"
              size={24}
              color={ApplicationTheme.error}
              label={`${strings('delete')}: ${item.name}`}
              disabled={work.sendingKeys.includes(item.id)}
              onPress={() => askToDelete(item)}
              testID={`deleteAttachment_${item.id}`}
            />
          </ListRow>
        )}
      />
    </ScreenFrame>
  );
}

/**
 * The file area takes the width beside the bin, and the name the width beside the icon, so a long
 * name is cut after two lines instead of pushing the bin out.
 */
const styles = StyleSheet.create({
  row: { paddingRight: dimension.horizontalSmall },
  file: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault, minHeight: 44 },
  name: { flex: 1 },
});
