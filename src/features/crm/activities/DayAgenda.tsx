/*
 * Shows a month calendar with one day marked and that day's bookings beneath it, in a single list
 * whose header is the calendar, so both scroll together. The caller owns the day and the
 * activities; pressing a day only reports it through onDay. With no bookings, a loader or an empty
 * message takes their place.
 */
import { memo } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { InScreenLoader } from '@/component/feedback/InScreenLoader';
import { AppDivider } from '@/component/frame/AppDivider';
import { MonthCalendar } from '@/component/picker/MonthCalendar';
import { pageColumn } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { Activity } from '../data/records';
import { DealActivityCalenderItem } from './ActivityCard';

interface DayAgendaProps {
  day: string;
  activities: Activity[];
  /**
   * Matters only while activities is empty: rows that are already there stay on view during
   * loading.
   */
  loading: boolean;
  /**
   * Month is drawn again only when day changes, so a new function passed with the same day is not
   * picked up. It should therefore not rely on state that changes in between.
   */
  onDay(day: string): void;
}

type MonthProps = Pick<DayAgendaProps, 'day' | 'onDay'>;

/**
 * Applied to the day that equals the chosen one; the rest get undefined and so carry no mark.
 */
const mark = { color: ApplicationTheme.secondary, textColor: ApplicationTheme.primary };

/** A browser would draw all its days again with each page that comes for the list beside it. */
const Month = memo(
  ({ day, onDay }: MonthProps) => <MonthCalendar initialDay={day} getMark={(other) => (other === day ? mark : undefined)} onDayPress={onDay} />,
  (drawn, now) => drawn.day === now.day,
);

/** A month, and below it the bookings of the day that is marked. */
export function DayAgenda({ day, activities, loading, onDay }: DayAgendaProps) {
  return (
    <FlatList
      data={activities}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <DealActivityCalenderItem activity={item} />}
      ListHeaderComponent={
        <>
          <View style={styles.month}>
            <Month day={day} onDay={onDay} />
          </View>
          <AppDivider />
        </>
      }
      ListEmptyComponent={
        <View style={styles.standIn}>{loading ? <InScreenLoader /> : <EmptyView icon="calendar" message={strings('Activity list is empty')} />}</View>
      }
      contentContainerStyle={styles.content}
    />
  );
}

/**
 * The flexGrow of 1 stretches the content to the height of the list, which gives standIn, with its
 * flex of 1, room to fill below the calendar. Its minHeight keeps it visible when little room is
 * left.
 */
const styles = StyleSheet.create({
  content: { ...pageColumn, flexGrow: 1, paddingBottom: dimension.verticalLarge },
  month: { width: '100%', maxWidth: 480, alignSelf: 'center', paddingHorizontal: dimension.horizontalDefault },
  standIn: { flex: 1, minHeight: 140 },
});
