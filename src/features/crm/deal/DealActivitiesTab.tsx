/*
 * Shows a deal's activities under the filter its caller holds, and hands each change of filter and
 * each wish to reload back to that caller. Adding is offered only where hasScreen finds the form's
 * screen.
 */
import { useNavigation } from '@react-navigation/native';
import { hasScreen } from '@/core/navigation/routes';
import { UpcomingActivitiesItem } from '../dashboard/UpcomingActivities';
import type { Activity, Deal } from '../data/records';
import { ActivitiesSection } from '../details/ActivitiesSection';

interface DealActivitiesTabProps {
  deal: Deal;
  activities?: Activity[];
  filter: string;
  onFilter(type: string): void;
  /** Reads the activities again, and marks the deal as changed. */
  reload(): void;
  /** Closes the details. */
  leave(): void;
}

export function DealActivitiesTab({ deal, activities, filter, onFilter, reload }: DealActivitiesTabProps) {
  const navigation = useNavigation();
  // The form gets the deal as its contact and reload as updateList, so that a change made there
  // can lead to a fresh read here.
  const add = () => navigation.navigate('SaveDealActivity', { isTypeCopy: false, contact: deal, isFromActivity: true, updateList: reload });
  return (
    <ActivitiesSection
      activities={activities}
      filter={filter}
      onFilter={onFilter}
      onAdd={hasScreen('SaveDealActivity') ? add : undefined}
      list={(shown) => shown.map((activity) => <UpcomingActivitiesItem key={activity.id} activity={activity} testID={`activities_${activity.id}`} />)}
    />
  );
}
