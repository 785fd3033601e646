/*
 * Collects the name of a new category and the groups that may use it, then sends both. The
 * presenter loads the groups when the screen opens. The form keeps only the ids that the user has
 * unticked, and the ids to send are worked out from the loaded groups, once for the check and
 * again for the request. After the category is created, the opener's callback runs and the screen
 * closes.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { ChoiceMark } from '@/component/form/ChoiceMark';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { TextRow } from '@/component/form/TextRow';
import { required, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { AppText } from '@/component/text/AppText';
import { capitalize } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import type { ExpenseGroup } from '../data/claims';
import { CreateCategoryPresenter } from './CreateCategoryPresenter';

/** Names a category, and says which groups of employees may use it: at first all. */
export function CreateCategoryScreen({ route }: ScreenProps<'CreateCategoryScreen'>) {
  const close = useCloseScreen();
  // Stays empty until the groups arrive. Until then no ids can be worked out, so the form doesn't
  // pass its check.
  const [groups, setGroups] = useState<ExpenseGroup[]>([]);
  const [presenter, work] = usePresenter(
    CreateCategoryPresenter,
    {
      showGroups: ({ content }) => setGroups(content ?? []),
      onCreated() {
        route.params.callback();
        close();
      },
    },
    (opened) => opened.getExpenseGroups(),
  );
  // Turns the unticked ids into the ticked ones, in the order of the loaded groups. With groups 1,
  // 2 and 3, leaving out [2] gives [1, 3], and leaving out nothing gives all three.
  const getGroupsIds = (leftOut: number[]) => groups.map(({ id }) => id).filter((id) => !leftOut.includes(id));
  const form = useForm({
    start: { name: '', leftOut: [] as number[] },
    checks: {
      name: required(strings('missing_category_name')),
      // Gives false when at least one group remains, else the text to show.
      leftOut: (leftOut) => !getGroupsIds(leftOut).length && strings('msg_warn_invalid_expense_group'),
    },
    faults: 'alert',
    alertTitle: strings('missing_field'),
    send: ({ name, leftOut }) => presenter.createCategory({ groupIds: getGroupsIds(leftOut), name: name.trim() }),
  });
  // Works from the values that form.change passes in and builds a new array instead of altering
  // the old one. With [2] left out, a press on 3 gives [2, 3] and a press on 2 gives [].
  const toggle = (id: number) => form.change(({ leftOut }) => ({ leftOut: leftOut.includes(id) ? leftOut.filter((other) => other !== id) : [...leftOut, id] }));

  return (
    <ScreenFrame title={strings('new_category')} work={work} rightButtonIconName="done" onRightButtonClick={form.submit}>
      <FormScroll form={form}>
        <FormBlock>
          <TextRow {...form.field('name')} label={strings('category_name')} autoCapitalize="words" testID="categoryName" />
        </FormBlock>
        <FormBlock title={strings('available_to_expense_groups')} last>
          {groups.map(({ id, name }) => {
            // Because the form holds the exceptions, each group starts ticked without the form
            // being filled again when the groups arrive.
            const isSelected = !form.values.leftOut.includes(id);
            return (
              <Touchable key={id} role="checkbox" aria-checked={isSelected} onPress={() => toggle(id)} style={styles.group} testID={`expenseGroup_${id}`}>
                <AppText numberOfLines={2} style={styles.name}>
                  {capitalize(name)}
                </AppText>
                <ChoiceMark shape="circle" chosen={isSelected} />
              </Touchable>
            );
          })}
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  group: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault, minHeight: 52 },
  name: { flex: 1 },
});
