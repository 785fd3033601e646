/*
 * Shows leave applications that are already stored, as a row in a list and as a panel with the
 * details. Both take their texts from the same small helpers, so dates, duration and status read
 * alike in either place. The panel adds the halves, the reason, the documents and the actions that
 * its caller passes in. Nothing is loaded or changed here; taps go back through callbacks.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { DialogButton } from '@/component/button/DialogButton';
import { IconButton } from '@/component/button/IconButton';
import { AppDivider } from '@/component/frame/AppDivider';
import { ListRow } from '@/component/list/ListRow';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { titleDataRowView, titleDataView } from '@/component/text/titleDataView';
import { formatDateFromToFormat } from '@/core/format/dates';
import { roundQuantity } from '@/core/format/quantity';
import { capitalize } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { LeaveApplication, LeaveDocument } from '../data/leaveRecords';
import { fullNameOf } from '../data/peopleRecords';
import { leaveStatuses } from './leaveStatuses';

/**
 * Expects the plain day that buildLeaveRequest also sends, such as 2024-03-06, and shows it as 06
 * Mar 2024.
 */
const day = (date?: string) => formatDateFromToFormat({ date, fromFormat: 'YYYY-MM-DD', toFormat: 'DD MMM YYYY' });
const datesOf = ({ fromDate, toDate }: LeaveApplication) => `${day(fromDate)} - ${day(toDate)}`;
/**
 * Anything up to 1 takes the singular text, so 0.5 and a missing duration do too, while 1.5 takes
 * the plural.
 */
const durationOf = ({ duration = 0 }: LeaveApplication) => strings(duration > 1 ? 'leave_length_days' : 'leave_length_day', { count: roundQuantity(duration) });

/** The halves of days that are taken: without them nobody knows when the employee is there. */
function halvesOf({ fromDate, fromDateHalf, fromDateAmPmID, toDate, toDateHalf, toDateAmPmID }: LeaveApplication) {
  // Part 2 is the second half; any other value, also a missing one, reads as the first.
  const half = (date?: string, part?: number) => `${day(date)}: ${strings(part === 2 ? 'second_half' : 'first_half')}`;
  // A single day is listed once, by its first end, even if both ends are marked as halves. The two
  // dates are compared as text, so both need the same format.
  const halves = [fromDateHalf && half(fromDate, fromDateAmPmID), toDateHalf && toDate !== fromDate && half(toDate, toDateAmPmID)];
  // Ends that are whole days leave false or undefined behind, which the filter drops. With no
  // halves the result is an empty string, and the panel then leaves out the row.
  return halves.filter(Boolean).join('\n');
}

/** A status that the app doesn't know shows as the server has it. */
function StatusChip({ status }: { status: string }) {
  const known = leaveStatuses.find((one) => one.status === status);
  return <Chip text={known ? strings(known.label) : capitalize(status)} colour={known?.chip ?? 'blue'} />;
}

/**
 * The status chip stands beside the facts, which take the remaining width. An application without
 * type details keeps its row, with that text empty.
 */
export function LeaveRow({ leave, onPress }: { leave: LeaveApplication; onPress(): void }) {
  return (
    <ListRow onPress={onPress} testID={`leaves_${leave._id}`}>
      <View style={styles.facts}>
        <AppText kind="record">{fullNameOf(leave.user)}</AppText>
        <AppText kind="detail">{leave.leaveTypeDetails?.leaveType}</AppText>
        <AppText kind="detail" tone="secondary">
          {datesOf(leave)}
        </AppText>
        <AppText kind="detail" tone="secondary">{`${strings('duration')}: ${durationOf(leave)}`}</AppText>
      </View>
      <StatusChip status={leave.status} />
    </ListRow>
  );
}

/**
 * The fields are spread onto a DialogButton as they are, so their names have to match its props.
 * The testID is also the React key and must differ between the actions of one panel.
 */
export interface LeaveAction {
  text: string;
  testID: string;
  onPress(): void;
}

interface LeavePanelProps {
  leave: LeaveApplication;
  actions: LeaveAction[];
  onOpen(document: LeaveDocument): void;
  onClose(): void;
}

/**
 * The sheet is visible for as long as this is mounted, so the caller shows and hides the panel by
 * rendering it or not. Without actions, the divider and the button row are left out. Documents are
 * keyed by relativePath, which therefore has to be unique within an application.
 */
export function LeavePanel({ leave, actions, onOpen, onClose }: LeavePanelProps) {
  const name = fullNameOf(leave.user);
  const halves = halvesOf(leave);
  return (
    <Sheet visibility onClose={onClose} place="centre" label={name} style={styles.card}>
      <View style={styles.head}>
        <AppText kind="title" role="heading" style={styles.facts}>
          {name}
        </AppText>
        <StatusChip status={leave.status} />
        <IconButton name="close" label={strings('icon_close')} onPress={onClose} />
      </View>
      <View style={styles.body}>
        {titleDataRowView(strings('leave_type'), leave.leaveTypeDetails?.leaveType, strings('duration'), durationOf(leave))}
        {titleDataView(strings('date_range'), datesOf(leave), true)}
        {!!halves && titleDataView(strings('half_day'), halves, true)}
        {!!leave.leaveReason && titleDataView(strings('reason'), leave.leaveReason, true)}
        <ScrollView horizontal>
          {leave.documents?.map((document, place) => (
            <IconButton
              key={document.relativePath}
              name="description"
              size={32}
              color={colors.blue}
              label={document.name}
              onPress={() => onOpen(document)}
              testID={`documents_${place}`}
            />
          ))}
        </ScrollView>
      </View>
      {actions.length > 0 && (
        <>
          <AppDivider />
          <View style={styles.actions}>
            {actions.map((action) => (
              <DialogButton key={action.testID} {...action} style={styles.facts} />
            ))}
          </View>
        </>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  facts: { flex: 1, gap: 2 },
  card: { width: '84%', maxWidth: 480 },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalExtraSmall,
    padding: dimension.horizontalExtraSmall,
    paddingLeft: dimension.horizontalDefault,
  },
  body: { paddingHorizontal: dimension.horizontalDefault, paddingBottom: dimension.verticalSmall },
  actions: { flexDirection: 'row', padding: dimension.verticalExtraSmall },
});
