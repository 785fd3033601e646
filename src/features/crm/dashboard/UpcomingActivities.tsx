/*
 * Shows the first activities on a dashboard card, or a loader or a line of text in their place. It
 * loads nothing itself: the activities and the loading flag come from the parent. `updateList` is
 * handed on to the screens opened from here, so that they can have the parent reload the list
 * after a change.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { LoaderAnimation } from '@/component/feedback/LoaderAnimation';
import { AppDivider } from '@/component/frame/AppDivider';
import { ListRow } from '@/component/list/ListRow';
import { Icon, type IconChoice } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { getDisplayDate, getDisplayTime } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { getIcon, getIconBg, startOf } from '../data/activityTypes';
import type { Activity } from '../data/records';
import { DashboardCard } from './DashboardCard';

interface UpcomingActivitiesProps {
  activities: Activity[];
  loading: boolean;
  updateList(): void;
}

export function UpcomingActivities({ activities, loading, updateList }: UpcomingActivitiesProps) {
  const navigation = useNavigation();
  // The add button opens the form for a new activity, while `open` below leads to the full list.
  // Both pass the same `updateList`.
  const add = () => navigation.navigate('SaveDealActivity', { isTypeCopy: false, isBrandNew: true, updateList });
  const open = () => navigation.navigate('DealActivitiesScreen', { updateList });
  // The card gets no `onPress`, since its rows take the taps themselves. Loading is checked first,
  // so a reload hides the earlier rows until it ends. At most two activities show, in the order
  // given: of five, the first two, with no sorting here. The line for an empty list can be tapped
  // as well, so the full list stays within reach.
  return (
    <DashboardCard title={strings('upcoming_activities')} testID="card_upcoming" onAdd={add}>
      <AppDivider />
      {loading ? (
        <View style={styles.waiting}>
          <LoaderAnimation size={28} />
        </View>
      ) : activities.length ? (
        activities
          .slice(0, 2)
          .map((activity) => <UpcomingActivitiesItem key={activity.id} activity={activity} onPress={open} testID={`upcoming_${activity.id}`} />)
      ) : (
        <ListRow onPress={open}>
          <AppText tone="secondary">{strings('no_upcoming_activity')}</AppText>
        </ListRow>
      )}
    </DashboardCard>
  );
}

function UpcomingActivitiesItem({ activity, onPress, testID }: { activity: Activity; onPress(): void; testID: string }) {
  // Date and time are both formatted from this one start, so they can't disagree.
  const start = startOf(activity);
  const name = getIcon(activity.activity_type);
  // Every icon name but 'supervisor-account' is looked up in the feather set; that one goes
  // without a set, leaving the choice to the icon component. An activity type given a new icon
  // outside feather needs an exception here too.
  const icon: IconChoice = name === 'supervisor-account' ? { name } : { name, set: 'feather' };
  return (
    <ListRow onPress={onPress} testID={testID}>
      <View style={[styles.disc, { backgroundColor: getIconBg(activity.activity_type) }]}>
        <Icon {...icon} size={18} color={ApplicationTheme.primary} />
      </View>
      <View style={styles.texts}>
        <AppText kind="record" numberOfLines={1}>
          {activity.name}
        </AppText>
        <View style={styles.when}>
          <AppText kind="detail" tone="secondary">
            {getDisplayDate(start)}
          </AppText>
          <Icon name="schedule" size={14} />
          <AppText kind="detail" tone="secondary">
            {getDisplayTime(start)}
          </AppText>
        </View>
      </View>
    </ListRow>
  );
}

/**
 * The disc's radius of 18 is half its side of 36, which makes it a circle. The waiting area has a
 * fixed height, so the loader keeps the card from collapsing while there are no rows.
 */
const styles = StyleSheet.create({
  waiting: { height: 56, justifyContent: 'center' },
  disc: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 2 },
  when: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
