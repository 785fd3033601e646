/*
 * Draws the building blocks of a details screen: a titled section with a divider, a button for
 * adding something, and a row with a caption and its value. The section decides by itself whether
 * to show its content or something in its place, so callers pass their state and needn't branch.
 * It keeps no state of its own.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { LoaderAnimation } from '@/component/feedback/LoaderAnimation';
import { TryAgain } from '@/component/feedback/TryAgain';
import { AppDivider } from '@/component/frame/AppDivider';
import { ListRow } from '@/component/list/ListRow';
import { Icon, type IconName } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { FactLine } from '@/component/text/FactLine';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';

interface DetailsSectionProps {
  /** A text, or a control in its place. */
  title?: ReactNode;
  /**
   * Stands at the right of the title, and stays there while the content is loading, empty or
   * failed.
   */
  action?: ReactNode;
  loading?: boolean;
  /** Given while the content can't be shown because it failed to load. */
  retry?(): void;
  /** Given while there is nothing to list. */
  empty?: false | { icon: IconName; text: string };
  /** Takes the room that is left, for a list that scrolls. */
  fills?: boolean;
  /**
   * Shown when none of `retry`, `loading` and `empty` applies.
   */
  children?: ReactNode;
}

/**
 * The order of the cases matters: a failed load goes before loading, and loading before empty. A
 * caller whose data is missing after a failure may pass both `loading` and `retry`, and must get
 * the button rather than an endless loader. Likewise a list that hasn't arrived isn't announced as
 * empty.
 */
export function DetailsSection({ title, action, loading, retry, empty, fills, children }: DetailsSectionProps) {
  return (
    <View style={fills ? styles.filling : styles.section}>
      <View style={styles.head}>
        <View style={styles.title}>
          {typeof title === 'string' ? (
            <AppText kind="heading" role="heading">
              {title}
            </AppText>
          ) : (
            title
          )}
        </View>
        {action}
      </View>
      <AppDivider />
      {retry ? (
        <TryAgain message={strings('not_loaded')} onPress={retry} />
      ) : loading ? (
        <View style={styles.standIn} testID="sectionLoader">
          <LoaderAnimation size={36} />
        </View>
      ) : empty ? (
        <View style={styles.standIn}>
          <Icon name={empty.icon} size={44} color={colors.orange} />
          <AppText kind="detail" tone="secondary">
            {empty.text}
          </AppText>
        </View>
      ) : (
        children
      )}
    </View>
  );
}

export function AddButton({ text, onPress }: { text: string; onPress(): void }) {
  return (
    <Touchable onPress={onPress} style={styles.add}>
      <Icon name="add" size={20} color={colors.blue} />
      <AppText kind="label" tone="link">
        {text}
      </AppText>
    </Touchable>
  );
}

/**
 * The value may be missing; it is handed to `FactLine` as it is.
 */
export function DetailRow({ caption, value }: { caption: string; value?: string | null }) {
  return (
    <ListRow style={styles.row}>
      <FactLine name={caption} value={value} style={styles.filling} />
    </ListRow>
  );
}

/**
 * `standIn` serves both the loader and the empty text, so the section keeps its height when one
 * gives way to the other.
 */
const styles = StyleSheet.create({
  section: { marginBottom: dimension.verticalDefault },
  filling: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingHorizontal: dimension.horizontalDefault },
  title: { flex: 1, alignItems: 'flex-start' },
  standIn: { height: 132, alignItems: 'center', justifyContent: 'center', gap: dimension.verticalSmall },
  add: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalExtraSmall, minHeight: 44 },
  row: { minHeight: 44 },
});
