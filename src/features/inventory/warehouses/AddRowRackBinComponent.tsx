/*
 * Edits three lists of storage names in a sheet, one section per level that is in use. All state
 * lies in one array of levels, built once from the given places; the sections hold none and report
 * patches through change. Names are added one by one, or by Done if one is still in the field.
 * Nothing reaches the form before Done, which keeps the finished levels here and passes their
 * lists on.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PillButton } from '@/component/button/PillButton';
import { Touchable } from '@/component/button/Touchable';
import { FieldError } from '@/component/form/FieldError';
import { TextInputView } from '@/component/form/TextInputView';
import { TickRow } from '@/component/form/TickRow';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText, textKinds } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { getRRBObject, storageLevels } from '@/features/product/data/rowRackBin';
import type { StoragePlace, WarehouseForm } from '@/features/product/data/Warehouse';

type StorageLevel = (typeof storageLevels)[number];
/**
 * The part of the warehouse form that holds the lists, one field per storage level.
 */
type Places = Pick<WarehouseForm, StorageLevel['list']>;

/**
 * One section's state: what it lists, what stands in its field and the message under it.
 */
interface Level extends Pick<StorageLevel, 'name' | 'list'> {
  label: string;
  shown: boolean;
  ticked: boolean;
  entries: Partial<StoragePlace>[];
  text: string;
  error?: string;
}

interface AddRowRackBinProps {
  visibility: boolean;
  /** Read once: the editor keeps its own lists for the life of the form. */
  places: Places;
  /** "Done" hands back all three lists, also those of levels that the organisation doesn't use. */
  callback(places: Places): void;
}

const startLevels = (places: Places): Level[] =>
  storageLevels.map(({ name, list, isUsed }, index) => {
    // The labels are matched by position, so getRRBObject must keep the order of storageLevels. A
    // level is ticked as soon as its list exists, even an empty one; a missing list becomes an
    // empty one.
    return { name, list, label: getRRBObject()?.[index]?.label ?? '', shown: !!isUsed(), ticked: !!places[list], entries: places[list] ?? [], text: '' };
  });

/** With the name that stands in the field, unless there is one like it. */
function withTyped({ entries, text }: Level) {
  const name = text.trim();
  // Hands back the very same array when there is nothing to add, and the add button relies on
  // that. Names are compared exactly: with "A1" listed, " A1 " adds nothing but "a1" does.
  return !name || entries.some((entry) => entry.name === name) ? entries : [...entries, { name }];
}

/** Edits the names of a warehouse's rows, racks and bins. Only "Done" closes it. */
export function AddRowRackBinComponent({ visibility, places, callback }: AddRowRackBinProps) {
  const [levels, setLevels] = useState(() => startLevels(places));
  // Each change clears the level's old error, unless the patch brings a new one, which is why the
  // patch is spread last. Working on the latest state keeps quick changes to two levels from
  // undoing each other.
  const change = (name: Level['name'], patch: Partial<Level>) =>
    setLevels((latest) => latest.map((level) => (level.name === name ? { ...level, error: undefined, ...patch } : level)));
  const done = () => {
    // A name that was typed but not added is not lost: with R1 listed and "R2" in the field, the
    // form gets R1 and R2. A duplicate in the field is dropped without a message.
    const complete = levels.map((level) => ({ ...level, entries: withTyped(level), text: '' }));
    // The component stays in place while the sheet is hidden, so the next opening starts from
    // these levels, not from the places given.
    setLevels(complete);
    // Builds one object keyed by the form's field names, which the form can merge as it is.
    callback(Object.fromEntries(complete.map(({ list, entries }) => [list, entries])));
  };

  return (
    <Sheet visibility={visibility} onClose={() => {}} label={strings('places_title')}>
      <View style={[styles.line, styles.header]}>
        <AppText kind="title" role="heading" style={styles.wide}>
          {strings('places_title')}
        </AppText>
        <PillButton text={strings('done')} onPress={done} testID="levelsDone" />
      </View>
      <AppDivider />
      {levels.map((level) => level.shown && <LevelSection key={level.name} level={level} change={(patch) => change(level.name, patch)} />)}
    </Sheet>
  );
}

/**
 * One level's tick, name field and chips. It keeps no state, so everything it shows comes from the
 * level.
 */
function LevelSection({ level, change }: { level: Level; change(patch: Partial<Level>): void }) {
  const { name, label, ticked, entries, text, error } = level;
  const add = () => {
    const complete = withTyped(level);
    // A different array means that a name was added. The same one means a duplicate or an empty
    // field, and only the duplicate gets a message.
    if (complete !== entries) change({ entries: complete, text: '' });
    else if (text.trim()) change({ error: strings('places_duplicate') });
  };
  // Ticking either way empties the list, so taking the tick off and setting it again does not
  // bring the names back. A chip is removed by comparing the objects themselves; the remaining
  // entries are passed on untouched and keep their codes. Names without a code serve as keys,
  // which works because duplicates are kept out.
  return (
    <View style={styles.section}>
      <TickRow
        text={strings('places_add_level', { level: label })}
        ticked={ticked}
        onChange={(now) => change({ ticked: now, entries: [], text: '' })}
        testID={`levelTick_${name}`}
      />
      {ticked && (
        <>
          <View style={styles.line}>
            <TextInputView
              value={text}
              onChange={(typed) => change({ text: typed })}
              placeholder={strings(`places_enter_${name}`)}
              onSubmitEditing={add}
              submitBehavior="submit"
              isSingleLine
              style={styles.wide}
              inputFieldStyle={textKinds.detail}
              wholeTestID={`levelName_${name}`}
            />
            <PillButton text={strings('add')} onPress={add} testID={`levelAdd_${name}`} />
          </View>
          <FieldError error={error} />
          <View style={styles.chips}>
            {entries.map((entry) => (
              <Touchable
                key={entry.code ?? entry.name}
                aria-label={`${strings('remove')} ${entry.name}`}
                onPress={() => change({ entries: entries.filter((other) => other !== entry) })}
                testID={`levelEntry_${name}_${entry.name}`}
                style={styles.chip}
              >
                <AppText kind="detail" style={styles.name}>
                  {entry.name}
                </AppText>
                <Icon name="close" size={16} />
              </Touchable>
            ))}
          </View>
        </>
      )}
    </View>
  );
}

/**
 * At a least width of 22% up to four chips share a row, with the rest left for the gaps. A long
 * name shrinks, so the icon keeps its place.
 */
const styles = StyleSheet.create({
  header: { padding: dimension.horizontalDefault },
  line: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault },
  wide: { flex: 1 },
  section: { paddingHorizontal: dimension.horizontalDefault, paddingBottom: dimension.verticalDefault },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: dimension.horizontalSmall, marginTop: dimension.verticalSmall },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: dimension.horizontalExtraSmall,
    minWidth: '22%',
    maxWidth: '100%',
    minHeight: 36,
    paddingHorizontal: dimension.horizontalSmall,
    borderRadius: dimension.border.normal,
    backgroundColor: ApplicationTheme.navigationColor,
  },
  name: { flexShrink: 1 },
});
