/*
 * Draws the parts an activity card is made of: the coloured corner with the type's icon, the line
 * with date, time and length, and the complete card used among a day's bookings. The icon and
 * colour are looked up from the activity type. The card styles are exported so that other cards
 * can share the same frame.
 */
import { StyleSheet, View } from 'react-native';
import { Icon, type IconChoice } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { getIcon, getIconBg, startOf } from '../data/activityTypes';
import type { Activity } from '../data/records';

/** The type's icon on its colour, in the top right corner of a card. */
export function TypeCorner({ activity: { activity_type } }: { activity: Activity }) {
  const name = getIcon(activity_type);
  // One icon is taken from Icon's default set and the others from 'feather', so a new type needs a
  // name that exists in the set chosen here.
  const icon: IconChoice = name === 'supervisor-account' ? { name } : { name, set: 'feather' };
  return (
    <View style={styles.corner}>
      <View style={[styles.triangle, { backgroundColor: getIconBg(activity_type) }]} />
      <Icon {...icon} size={14} color={ApplicationTheme.primary} />
    </View>
  );
}

/**
 * The date comes from the activity, but time and hours are passed separately, so the caller
 * decides what they stand for. When missing they become '' and 0.
 */
export function WhenLine({ activity, time, hours }: { activity: Activity; time?: string | null; hours?: number | null }) {
  return (
    <View style={styles.when}>
      <AppText kind="detail" tone="secondary">
        {getDisplayDate(startOf(activity))}
      </AppText>
      <Icon name="schedule" size={14} />
      <AppText kind="detail" tone="secondary">
        {strings('activity_hours', { time: time ?? '', hours: hours ?? 0 })}
      </AppText>
    </View>
  );
}

/** An activity among the bookings of a day. */
export function DealActivityCalenderItem({ activity }: { activity: Activity }) {
  return (
    <View style={[cardStyles.card, cardStyles.content]} testID={`booking_${activity.id}`}>
      <AppText kind="record">{activity.name}</AppText>
      <WhenLine activity={activity} time={activity.time} hours={activity.duration} />
      <TypeCorner activity={activity} />
    </View>
  );
}

/**
 * The corner depends on two of these values: overflow 'hidden' cuts the coloured square off at the
 * card's edge, and the right padding of 44 keeps text from running under it.
 */
export const cardStyles = StyleSheet.create({
  card: {
    marginHorizontal: dimension.horizontalDefault,
    marginTop: dimension.verticalSmall,
    borderWidth: 1,
    borderColor: ApplicationTheme.navigationColor,
    borderRadius: dimension.border.normal,
    overflow: 'hidden',
  },
  content: { gap: dimension.verticalExtraSmall, padding: dimension.verticalDefault, paddingRight: 44 },
});

/**
 * The triangle is a 64 by 64 square moved out by half its size, so its centre sits on the card's
 * corner. Turned by 45 degrees, its half diagonal is about 45, which is how far the colour reaches
 * along each edge. With pointerEvents 'none', touches pass through to the card.
 */
const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 0, right: 0, padding: 5, pointerEvents: 'none' },
  triangle: { position: 'absolute', top: -32, right: -32, width: 64, height: 64, transform: [{ rotate: '45deg' }] },
  when: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
