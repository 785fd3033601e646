/*
 * Shows activities as cards, each with its time and length, and lets a tap unfold a strip of
 * buttons beneath. The callbacks and the ids still being sent come from `clickListener`, so the
 * cards change no data themselves. Whether a card is unfolded is its own state, so several can be
 * open at once, and the key by id keeps that state with its activity when the list changes.
 */
import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { LoaderAnimation } from '@/component/feedback/LoaderAnimation';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { getDisplayTime } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { lengthOf, startOf, wholeHours } from '../data/activityTypes';
import type { Activity } from '../data/records';
import { cardStyles, TypeCorner, WhenLine } from './ActivityCard';
import type { ActivityActions } from './useActivityActions';

/** The activities of a deal or a contact, within a page that scrolls. */
export function DealActivityList({ activities, clickListener }: { activities: Activity[]; clickListener: ActivityActions }) {
  return activities.map((activity) => <ActivityListItem key={activity.id} activity={activity} clickListener={clickListener} />);
}

/** A tap unfolds its actions. */
export function ActivityListItem({ activity, clickListener }: { activity: Activity; clickListener: ActivityActions }) {
  // Holds two things at once: undefined means folded, and a value means unfolded as well as how
  // high the strip is. The value is an object, so it counts as true even while the height it
  // carries is 0.
  const [height, setHeight] = useState<Animated.Value>();
  const isDone = !!activity.is_status;
  const expand = () => {
    // Each unfolding gets a fresh value, so the strip grows from 0 again.
    const growing = new Animated.Value(0);
    setHeight(growing);
    // The native driver can't animate a layout property such as height, so this runs in
    // JavaScript. The clamping stops the spring at 44 instead of letting it swing past.
    Animated.spring(growing, { toValue: actionsHeight, overshootClamping: true, speed: 30, useNativeDriver: false }).start();
  };
  // Folding isn't animated: without a value the strip is no longer rendered.
  const collapse = () => setHeight(undefined);
  // Gives the props that the four buttons share, to be spread into each.
  const button = (action: (activity: Activity) => unknown) => ({
    style: styles.action,
    onPress() {
      // Folds first, so the card is already closed when the action opens a screen, asks a question
      // or sends.
      collapse();
      action(activity);
    },
  });
  return (
    <View style={cardStyles.card} testID={`activities_${activity.id}`}>
      <Touchable aria-expanded={!!height} onPress={height ? collapse : expand} style={cardStyles.content}>
        <View style={styles.line}>
          {clickListener.busyIds.includes(activity.id) ? (
            <View testID="activityBusy">
              <LoaderAnimation size={20} />
            </View>
          ) : (
            <View testID={isDone ? 'activityDone' : 'activityOpen'} {...(isDone && { role: 'img', 'aria-label': strings('Done') })}>
              <Icon name="check-circle" size={20} color={isDone ? ApplicationTheme.secondary : colors.grey4} />
            </View>
          )}
          <AppText kind="record" style={styles.name}>
            {activity.name}
          </AppText>
        </View>
        <WhenLine activity={activity} time={getDisplayTime(startOf(activity))} hours={wholeHours(lengthOf(activity))} />
      </Touchable>
      {height && (
        <Animated.View style={[styles.actions, { height }]}>
          <IconButton
            name={isDone ? 'undo' : 'done'}
            color={colors.leaveGreen}
            label={strings(isDone ? 'mark_as_not_done' : 'mark_as_done')}
            testID="done"
            {...button(clickListener.onActivityDone)}
          />
          <IconButton name="content-copy" color={colors.blue} label={strings('copy_activity')} testID="copy" {...button(clickListener.onActivityCopy)} />
          <IconButton name="edit" color={colors.orange} label={strings('edit_activity')} testID="edit" {...button(clickListener.onActivityEdit)} />
          <IconButton name="delete" color={colors.red} label={strings('delete')} testID="delete" {...button(clickListener.onActivityDelete)} />
        </Animated.View>
      )}
      <TypeCorner activity={activity} />
    </View>
  );
}

const actionsHeight = 44;

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall },
  name: { flex: 1 },
  actions: { flexDirection: 'row', backgroundColor: colors.background },
  action: { flex: 1 },
});
