/*
 * Draws any of the administrator's lists from its `Register`, which supplies the texts, the row
 * content, the requests and the destinations. `usePagedList` creates a `RegisterPresenter` for the
 * register and starts with the register's question; the rows it holds are drawn by `drawRow`.
 * Adding and opening push a screen that is given the list, so that a form can have it reloaded
 * after saving. Deleting asks first and then goes through the presenter.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { RecordList } from '@/component/list/RecordList';
import { type ListOnView, usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { colors } from '@/core/theme/ThemeConstants';
import { askBeforeDeleting } from './askBeforeDeleting';
import type { Destination, Register } from './Register';
import { RegisterPresenter } from './RegisterPresenter';

interface RegisterListProps<Row, Question extends object> {
  register: Register<Row, Question>;
  /** Nothing can be added, and no row opens. */
  readOnly?: boolean;
}

/** The one list of employees, teams, holidays, leave types and adjustments. */
export function RegisterList<Row, Question extends object>({ register, readOnly }: RegisterListProps<Row, Question>) {
  const navigation = useNavigation();
  const paged = usePagedList({ create: (view: object) => new RegisterPresenter(view, register) }, register.question);
  const list: ListOnView<Row, Question> = paged;
  // Push puts a new screen on the stack even if one of the same name is already there, so each
  // form starts with its own params.
  const go = useSingleTap(([name, params]: Destination) => navigation.dispatch(StackActions.push(name, params)));
  // `open` is called below without its register, so a register's `open` must not rely on `this`.
  const { open, deletion } = register;
  /** The row goes until the new ones have come: opened again meanwhile, its record would be edited as it was. */
  const listFor = (row: Row) => ({ ...list, reload: () => list.renew((held) => register.keyOf(held) === register.keyOf(row)) });

  const drawRow = (row: Row) => {
    // A register named `teams` gives the row with key 7 the test id `teams_7`.
    const testID = `${register.name}_${register.keyOf(row)}`;
    // Decided row by row: where deletion isn't offered, the row gets neither the button nor the
    // space kept for it.
    const deletable = deletion?.isOffered(row);
    return (
      <View>
        <ListRow testID={testID} onPress={open && !readOnly ? () => go(open(row, listFor(row))) : undefined} style={deletable && styles.beforeButton}>
          {register.row(row)}
        </ListRow>
        {deletion && deletable && (
          <IconButton
            name="delete"
            size={28}
            color={colors.red}
            label={strings('delete')}
            onPress={() => askBeforeDeleting(deletion.question, () => paged.presenter.remove(row))}
            style={styles.button}
          />
        )}
      </View>
    );
  };

  return (
    <ScreenFrame
      title={strings(register.title)}
      work={paged.work}
      rightButtonIconName={readOnly ? undefined : 'add'}
      onRightButtonClick={() => go(register.add(list))}
    >
      {register.header?.(list)}
      <RecordList list={list} keyOf={register.keyOf} row={drawRow} empty={register.empty()} testID={register.name} />
    </ScreenFrame>
  );
}

/**
 * Used both for the button and for the row's right padding, so that the content ends where the
 * button begins. Changing just one of them would make them overlap or leave a gap.
 */
const buttonWidth = 60;

const styles = StyleSheet.create({
  beforeButton: { paddingRight: buttonWidth },
  // It lies over the row and not in it, since screen readers find no button inside another.
  button: { position: 'absolute', top: 0, right: 0, bottom: 0, width: buttonWidth },
});
