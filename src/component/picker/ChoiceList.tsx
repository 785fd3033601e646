import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ChoiceMark } from '@/component/form/ChoiceMark';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { SearchableList } from '@/component/list/SearchableList';
import { Icon } from '@/component/picture/Icon';
import { findRows } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { Work } from '@/core/screen/Presenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';

interface Choosable {
  isSelected?: boolean;
}

type ChoiceListProps<Row extends object> = {
  title: string;
  rows: readonly Row[];
  /** The presenter's, where the rows are loaded: the loader and `TryAgain` stand in their place. */
  work?: Work;
  /** Stands above the rows. */
  heading?: string;
  /** What a row is called, and searched by. */
  text(row: Row): string;
  /** Where two rows can be called the same. */
  keyOf?(row: Row): string;
  /** What a row is searched by, where that isn't its text. */
  searchText?(row: Row): string;
  /** Told when the search field has been emptied. */
  onCleared?(): void;
  /** Told when the title bar's back closes the page. */
  onBack?(): void;
  /** Puts a tick at the row that holds now. */
  isChosen?(row: Row): boolean;
  /** A small picture in front of the text. */
  picture?(row: Row): ReactNode;
  /** A short text at the right of the row. */
  aside?(row: Row): string | undefined;
  /** Name of the list in the identifiers of its rows. */
  testID?: string;
} & ({ several?: false; onChoose(row: Row): void } | { several: true; onChoose(rows: Row[]): void });

/**
 * A page with a searchable list, which calls back with the choice and closes. The choice is a copy of the row given; of
 * several, the ones with `isSelected` are ticked from the start, and all ticked ones are handed back.
 */
export function ChoiceList<Row extends object>(props: ChoiceListProps<Row>) {
  const { title, work, heading, text, keyOf = text, searchText = text, onCleared, isChosen, picture, aside, several, testID = 'choiceList' } = props;
  const [ticks, setTicks] = useState<Record<string, boolean>>({});
  const [searched, search] = useState('');
  const close = useCloseScreen();

  const rows = props.rows.map((row): Row & Choosable => (keyOf(row) in ticks ? { ...row, isSelected: ticks[keyOf(row)] } : { ...row }));
  const found = findRows(rows, searched, (row) => [searchText(row)]);
  const tick = (row: Row & Choosable) => {
    const key = keyOf(row);
    setTicks({ ...ticks, [key]: !row.isSelected });
  };
  const finish = useSingleTap((chosen?: Row) => {
    if (props.several) props.onChoose(rows.filter(({ isSelected }) => isSelected));
    else if (chosen) props.onChoose(chosen);
    close();
  });
  const back = () => {
    props.onBack?.();
    close();
  };

  return (
    <ScreenFrame title={title} onBack={back} work={work} inScreenLoader rightButtonIconName={several ? 'done' : undefined} onRightButtonClick={() => finish()}>
      <SearchableList
        searchText={searched}
        onSearch={(typed) => {
          search(typed);
          if (!typed) onCleared?.();
        }}
        searchPlaceholder={strings('search')}
        data={found}
        keyExtractor={keyOf}
        ListHeaderComponent={
          heading ? (
            <AppText kind="label" tone="secondary" role="heading" style={styles.heading}>
              {heading}
            </AppText>
          ) : null
        }
        initialNumToRender={20}
        testID={testID}
        renderItem={({ item: row }) => {
          const { isSelected } = row;
          return (
            <ListRow
              role={several ? 'checkbox' : 'button'}
              aria-checked={several ? !!isSelected : undefined}
              aria-selected={isChosen?.(row)}
              onPress={() => (several ? tick(row) : finish(row))}
              testID={`${testID}_${text(row)}`}
            >
              {picture?.(row)}
              <AppText kind="choice" style={styles.text}>
                {text(row)}
              </AppText>
              {aside && <AppText tone="secondary">{aside(row)}</AppText>}
              {isChosen?.(row) && <Icon name="check" color={ApplicationTheme.secondary} />}
              {several && <ChoiceMark shape="box" chosen={isSelected} />}
            </ListRow>
          );
        }}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalSmall },
  text: { flex: 1 },
});
