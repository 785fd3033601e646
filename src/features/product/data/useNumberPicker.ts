/*
 * Joins the presenter that holds a record's number to what a form needs to show and change it.
 * Rendering follows the presenter's store, while `latest` comes straight from the presenter for
 * use when saving. The sheet's rows lead either back to the presenter, to pick or delete, or on to
 * the format screen, which calls `loadFormats` after a save.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { strings } from '@/core/localisation/strings';
import type { RouteParams } from '@/core/navigation/routes';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { isOtherNumber, type NumberPickerOptions, NumberPickerPresenter } from './NumberPickerPresenter';
import { type SequenceFormat, type SequenceRow, sequenceModuleOf } from './sequenceFormats';

export type NumberPicker = ReturnType<typeof useNumberPicker>;

/**
 * The number of a new record of any kind: that of the default format, of a picked one, or a typed one. The form draws the field
 * (`code`, `type`, `open`) and `<BottomActionEditView {...picker.sheet} />`, and makes its body from `latest()`.
 */
export function useNumberPicker(kind: string, options: NumberPickerOptions = {}) {
  const navigation = useNavigation();
  // Only an explicit false skips the loading; leaving the option out loads the formats.
  const start = options.enabled === false ? undefined : (opened: NumberPickerPresenter) => opened.loadFormats();
  const [presenter, work] = usePresenter({ create: () => new NumberPickerPresenter(kind, options) }, {}, start);
  const { number, rows, visibility } = useStore(presenter.state);
  const { type, open, close, latest, loadFormats } = presenter;

  // The function calls `latest()` when it is asked, so it doesn't depend on the number of this
  // render.
  useUnsaved(() => isOtherNumber(latest(), options));

  const openFormat = (editItem?: SequenceFormat) => {
    const params: RouteParams<'CustomNumberFormatScreen'> = { module: sequenceModuleOf(kind), editItem, updateNumberFormat: loadFormats };
    close();
    navigation.dispatch(StackActions.push('CustomNumberFormatScreen', params));
  };

  const sheet = {
    title: strings('custom_num_select'),
    testID: 'customNumberSelectionAction',
    visibility,
    dataSource: rows,
    // The last row, which adds a format, has no `detail`, so choosing it opens the format screen
    // without an `editItem`.
    onItemClicked: ({ detail }: SequenceRow) => (detail ? presenter.pick(detail) : openFormat()),
    onItemEditClicked: ({ detail }: SequenceRow) => openFormat(detail),
    onItemDeleteClicked: ({ detail }: SequenceRow) => detail && presenter.askToDelete(detail),
    onPickerClosed: close,
  };

  return { ...number, loading: work.loading || work.sending, type, open, latest, sheet };
}
