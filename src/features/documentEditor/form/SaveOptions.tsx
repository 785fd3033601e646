/*
 * Offers a choice in a sheet: the document's own save action, a draft, or cancelling. It holds no
 * state, so the owner opens and closes it through `show`, and has to act on the callbacks to do
 * so.
 */
import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';

interface SaveOptionsProps {
  show: boolean;
  /** Nothing where the user may only keep a draft. */
  actionText?: string;
  /**
   * Independent of `actionText`: with both there are two choices, and with neither only cancelling
   * is left.
   */
  offersDraft: boolean;
  /**
   * True comes from the draft row, false from the row with `actionText`.
   */
  onSave(draft: boolean): void;
  onCancel(): void;
}

/** Asks what a new document is saved as. */
export function SaveOptions({ show, actionText, offersDraft, onSave, onCancel }: SaveOptionsProps) {
  // Used twice: as the visible heading and as the label of the sheet.
  const title = strings('save_confirmation_title');
  return (
    <Sheet visibility={show} onClose={onCancel} closesOnCardTap label={title} testID="saveOptions">
      <View>
        <ListRow style={styles.row}>
          <AppText kind="label" role="heading">
            {title}
          </AppText>
        </ListRow>
        {actionText && (
          <ListRow onPress={() => onSave(false)} style={styles.row} testID="documentButtonAction">
            <AppText kind="detail">{actionText}</AppText>
          </ListRow>
        )}
        {offersDraft && (
          <ListRow onPress={() => onSave(true)} style={styles.row} testID="draftButtonAction">
            <AppText kind="detail">{strings('Draft')}</AppText>
          </ListRow>
        )}
        <ListRow onPress={onCancel} style={[styles.row, styles.last]} testID="cancelButtonAction">
          <AppText kind="label" weight="bold" tone="error">
            {strings('Cancel')}
          </AppText>
        </ListRow>
      </View>
    </Sheet>
  );
}

/**
 * The last row has nothing below it to be divided from.
 */
const styles = StyleSheet.create({
  row: { justifyContent: 'center', minHeight: 52 },
  last: { borderBottomWidth: 0 },
});
