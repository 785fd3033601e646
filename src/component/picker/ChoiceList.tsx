import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { SearchableList } from '@/component/list/SearchableList';
import { Icon } from '@/component/picture/Icon';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppText } from '../text/AppText';

interface Choosable {
  isSelected?: boolean;
}

type ChoiceListProps<Row extends object> = {
  title: string;
  rows: readonly Row[];
  /** What a row is called, and searched by. */
  text(row: Row): string;
  /** A small picture in front of the text. */
  picture?(row: Row): ReactNode;
  /** A short text at the right of the row. */
  aside?(row: Row): string | undefined;
  /** Name of the list in the identifiers of its rows. */
  testID?: string;
} & ({ several?: false; onChoose(row: Row): void } | { several: true; onChoose(rows: Row[]): void });

/**
 * A page with a searchable list, which calls back with the choice and closes. The rows are copies of those given; of
 * several, the ones with `isSelected` are ticked from the start, and all ticked ones are handed back.
 */
export function ChoiceList<Row extends object>(props: ChoiceListProps<Row>) {
  const { title, text, picture, aside, several, testID = 'choiceList' } = props;
  const [rows, setRows] = useState<(Row & Choosable)[]>(() => props.rows.map((row) => ({ ...row })));
  const [searched, search] = useState('');
  const close = useCloseScreen();

  const found = searched ? rows.filter((row) => text(row).toLowerCase().includes(searched.toLowerCase())) : rows;
  const tick = (ticked: Row) => setRows(rows.map((row) => (row === ticked ? { ...row, isSelected: !row.isSelected } : row)));
  const finish = useSingleTap((chosen?: Row) => {
    if (props.several) props.onChoose(rows.filter(({ isSelected }) => isSelected));
    else if (chosen) props.onChoose(chosen);
    close();
  });

  return (
    <ScreenFrame title={title} onBack={close} rightButtonIconName={several ? 'done' : undefined} onRightButtonClick={() => finish()}>
      <SearchableList
        searchText={searched}
        onSearch={search}
        searchPlaceholder={strings('search')}
        data={found}
        keyExtractor={text}
        initialNumToRender={20}
        testID={testID}
        renderItem={({ item: row }) => {
          const { isSelected } = row;
          return (
            <ListRow
              role={several ? 'checkbox' : 'button'}
              aria-checked={several ? !!isSelected : undefined}
              onPress={() => (several ? tick(row) : finish(row))}
              testID={`${testID}_${text(row)}`}
            >
              {picture?.(row)}
              <AppText style={styles.text}>{text(row)}</AppText>
              {aside && <AppText tone="secondary">{aside(row)}</AppText>}
              {several && (
                <Icon name={isSelected ? 'check-box' : 'check-box-outline-blank'} color={isSelected ? ApplicationTheme.secondary : ApplicationTheme.grey} />
              )}
            </ListRow>
          );
        }}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  text: { flex: 1 },
});
