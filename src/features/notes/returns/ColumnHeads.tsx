/*
 * Shows one list row with two bold labels, the left one in the main column style and the right one
 * after it.
 */
import { ListRow } from '@/component/list/ListRow';
import { AppText } from '@/component/text/AppText';
import { rowStyles } from '../rowStyles';

export function ColumnHeads({ left, right }: { left: string; right: string }) {
  return (
    <ListRow>
      <AppText kind="label" weight="bold" style={rowStyles.main}>
        {left}
      </AppText>
      <AppText kind="label" weight="bold">
        {right}
      </AppText>
    </ListRow>
  );
}
