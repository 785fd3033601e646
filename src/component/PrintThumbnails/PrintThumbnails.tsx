/*
 * Previews a document in one of several templates and hands the printed file on. Choosing a
 * template, or showing a new list, selects an entry and has `documents` fetch its file; the answer
 * returns through `showDocument`, which puts a copy with `pdfFilePath` in place of the selected
 * entry. The frame then shows a failure before a file, and a file before the loader, so an old
 * failure must be cleared whenever a request starts.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { PillButton } from '@/component/button/PillButton';
import { Touchable } from '@/component/button/Touchable';
import { LoaderAnimation } from '@/component/feedback/LoaderAnimation';
import { TryAgain } from '@/component/feedback/TryAgain';
import { Icon } from '@/component/picture/Icon';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { Sheet } from '@/component/sheet/Sheet';
import { strings } from '@/core/localisation/strings';
import type { Result } from '@/core/network/result';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { device } from '@/platform/device';
import { AppText } from '../text/AppText';
import { type PrintEntry, PrintedDocuments } from './PrintedDocuments';
import { PrintPreview } from './PrintPreview';
import { useSwipeDown } from './useSwipeDown';

interface PrintThumbnailsProps<Entry extends PrintEntry> {
  /** What the button does with the document, such as "Print". */
  title: string;
  /** Another list starts with its first entry. */
  dataSource: Entry[];
  /** Has the document printed, and answers where the file lies. */
  loadPdf(entry: Entry): Promise<Result<string>>;
  /**
   * Gets the selected copy that carries `pdfFilePath`, not the entry as it stands in `dataSource`.
   */
  onItemClicked(entry: Entry): void;
  /**
   * Nothing in here hides the sheet: the owner has to set `visibility` to false in answer to this.
   */
  onPickerClosed(): void;
  visibility: boolean;
  testID?: string;
}

/** Shows how a document looks in print, in a template of the user's choice, before it is printed or shared. */
export function PrintThumbnails<Entry extends PrintEntry>(props: PrintThumbnailsProps<Entry>) {
  const { title, dataSource, loadPdf, onItemClicked, onPickerClosed, visibility, testID } = props;
  const { width, height } = useWindowDimensions();
  // `choosing` takes its start from `visibility`: mounted visible, the sheet opens with the list
  // of templates; mounted hidden and shown later, it waits for a tap on the template's name.
  const [{ selected, failure, choosing }, update] = useScreenState(() => ({
    selected: undefined as Entry | undefined,
    failure: undefined as Failure | undefined,
    choosing: visibility,
  }));
  const [documents] = usePresenter(PrintedDocuments<Entry>, {
    loadPdf,
    showDocument: (entry) => update({ selected: entry }),
    // The retry is kept beside its message, so that trying again repeats the very request that
    // failed.
    showError: (message, retry) => update({ failure: { message, retry } }),
  });
  const swipe = useSwipeDown(onPickerClosed);

  // An entry without `pdfFilePath` disables the button at once, so the former template's file
  // can't be handed on under the new name while the new one is fetched.
  const choose = (entry: Entry) => {
    update({ selected: entry, failure: undefined, choosing: false });
    documents.open(entry);
  };

  // Remembers the array last loaded, by identity. Hiding and showing the sheet with the same array
  // keeps template and file, while a new array with equal entries starts over, so the owner should
  // not build one on each render.
  const known = useRef<Entry[]>(null);
  useEffect(() => {
    const [first] = dataSource;
    // A hidden sheet or an empty list returns before the array is remembered, so the first
    // document is still fetched once the sheet shows or entries arrive.
    if (!visibility || !first || known.current === dataSource) return;
    known.current = dataSource;
    update({ selected: first, failure: undefined });
    documents.open(first);
  }, [visibility, dataSource, documents]);

  // A file implies a selected entry, which is why the preview below reads `selected.name` without
  // a check.
  const file = selected?.pdfFilePath;
  // On a phone of 390 by 840 the frame is 370 by 560; on a tablet of 820 by 1160 it is 760 by 800.
  const frame = device.tablet ? { width: width - 60, height: height / 1.45 } : { width: width - 20, height: (height * 2) / 3 };
  // Clears the failure first, so that the loader shows meanwhile and a new failure is not wiped
  // out. `failure` still holds this render's value afterwards, so its `retry` can be called.
  const tryAgain = () => {
    update({ failure: undefined });
    failure?.retry();
  };

  // The swipe handlers cover only the handle and the title row, so a drag over the preview does
  // not reach them.
  return (
    <Sheet visibility={visibility} onClose={onPickerClosed} label={strings('print_preview')} testID={testID}>
      <View {...swipe}>
        <View style={styles.handle} />
        <View style={styles.row}>
          <IconButton name={device.system === 'ios' ? 'chevron-left' : 'keyboard-backspace'} size={28} label={strings('icon_back')} onPress={onPickerClosed} />
          <AppText kind="action" style={styles.title} role="heading">
            {strings('print_preview')}
          </AppText>
          <PillButton text={title} disabled={!file} onPress={() => selected && onItemClicked(selected)} testID="printAction" />
        </View>
      </View>
      <Touchable onPress={() => update({ choosing: true })} style={styles.template} testID="printTemplate">
        <AppText numberOfLines={1} style={styles.name}>
          {selected?.name}
        </AppText>
        <Icon name="arrow-drop-down" color={ApplicationTheme.secondary} />
      </Touchable>
      <View style={[styles.frame, frame]}>
        {failure ? (
          <TryAgain message={failure.message} onPress={tryAgain} />
        ) : file ? (
          <PrintPreview name={selected.name} file={file} width={width - 35} />
        ) : (
          <LoaderAnimation />
        )}
      </View>
      <BottomActionView
        visibility={choosing}
        title={strings('select_template')}
        testID="printSheet"
        dataSource={dataSource}
        onItemClicked={choose}
        onPickerClosed={() => update({ choosing: false })}
      />
    </Sheet>
  );
}

interface Failure {
  message: string;
  retry(): void;
}

/**
 * `frame` may shrink below its computed height, which leaves room for the rows above it on a low
 * screen.
 */
const styles = StyleSheet.create({
  handle: {
    alignSelf: 'center',
    width: 40,
    height: 5,
    marginTop: dimension.verticalSmall,
    borderRadius: dimension.border.small,
    backgroundColor: colors.grey4,
  },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingLeft: dimension.horizontalSmall, paddingRight: dimension.horizontalDefault },
  title: { flex: 1 },
  template: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    marginHorizontal: dimension.horizontalDefault,
    marginBottom: dimension.verticalDefault,
    paddingHorizontal: dimension.horizontalDefault,
    borderWidth: 1,
    borderColor: colors.grey4,
    borderRadius: dimension.border.normal,
  },
  name: { flex: 1 },
  frame: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    flexShrink: 1,
    marginBottom: dimension.verticalSmall,
    backgroundColor: colors.navigationColor,
    borderRadius: dimension.border.normal,
  },
});
