/*
 * Lets the user mark the serials or type the batch quantities of one return line, then hands the
 * result back to the screen that opened it. The entries are copied from the line into state here,
 * and both lists change them through updater functions. Nothing leaves the screen until Done, when
 * the marks are turned into a total and a list of chosen entries, passed to onSave, and the screen
 * closes. A choice that yields nothing shows an alert instead and keeps the screen open.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { TickRow } from '@/component/form/TickRow';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { showApiError } from '@/core/errors/showErrors';
import { toAmount } from '@/core/format/quantity';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { dimension } from '@/core/theme/ThemeConstants';
import { returnSideOf } from '../data/returns/ReturnSide';
import type { ReturnEntry } from '../data/returns/returns';
import { chosenBatches, chosenSerials, hasMarks, offeredEntries, withTypedQuantity } from './entryChoice';

/**
 * Both modes have the same keys, so the rest of the screen reads texts and the choosing function
 * from one of them without asking for the tracking type again. The layout compares by reference
 * with this object.
 */
const batches = { title: 'title_return_batch_pro', none: 'r_no_batches_found', missing: 'r_missing_batch_quantity', chosenOf: chosenBatches } as const;
const serials = { title: 'title_return_serial_pro', none: 'r_no_serials_found', missing: 'msg_missing_serial_number', chosenOf: chosenSerials } as const;

/**
 * The change is a function from the latest entries to the new ones, not a finished list, so
 * setEntries can be passed in as it is.
 */
interface EntriesProps {
  entries: ReturnEntry[];
  onChange(change: (entries: ReturnEntry[]) => ReturnEntry[]): void;
}

/**
 * Works by place and not by number, since two entries may share a batch number. The other entries
 * keep their identity.
 */
const replacing = (place: number, changed: ReturnEntry) => (entries: ReturnEntry[]) => entries.map((entry, at) => (at === place ? changed : entry));

/** Which serials of a line go back, or how much of which batch. */
export function AdvancedTrackingReturnScreen({ route: { params } }: ScreenProps<'AdvancedTrackingReturnScreen'>) {
  const { data: line, documentType, onSave } = params;
  const close = useCloseScreen();
  // The line is read once, on opening. Later edits live here and are lost to the form unless Done
  // hands them over.
  const [entries, setEntries] = useState(() => offeredEntries(line));
  useEdited(entries);
  const mode = line.advancedTracking === 'BATCH' ? batches : serials;

  // No marks can mean two things. If the line already had a choice, say two serials that are now
  // both unticked, the result is a total of 0 with an empty list, which clears it. If it had none,
  // chosenOf gives undefined and the alert for missing input appears.
  const done = () => {
    const takesBack = !!line.advancedTrackingMetaData?.length && !hasMarks(entries);
    const choice = takesBack ? { totalReturnedQty: 0, advancedTracking: [] } : mode.chosenOf(entries);
    if (!choice) return showApiError(strings('alert'), strings(mode.missing));
    // The full entries go along with the choice, because they carry the marks shown when the line
    // is opened again.
    onSave?.(choice, entries);
    close();
  };

  const product = (
    <FormBlock>
      <SelectTextView label={strings('product_code')} value={line.productCode} disableIcon />
      <SelectTextView label={strings('product_name')} value={line.productName} disableIcon hideDivider />
    </FormBlock>
  );
  // Batches are form blocks with text fields and scroll together with the product. Serials come in
  // a FlatList that scrolls by itself, so they stay outside FormScroll.
  return (
    <ScreenFrame title={strings(mode.title)} rightButtonTextName={entries.length ? strings('Done') : undefined} onRightButtonClick={done}>
      {entries.length > 0 && mode === batches ? (
        <FormScroll>
          {product}
          <Batches entries={entries} onChange={setEntries} side={returnSideOf(documentType)} />
        </FormScroll>
      ) : (
        <>
          <View style={pageColumn}>{product}</View>
          {entries.length ? <Serials entries={entries} onChange={setEntries} /> : <EmptyView icon="package" message={strings(mode.none)} />}
        </>
      )}
    </ScreenFrame>
  );
}

/**
 * Typed text passes through withTypedQuantity before it reaches the state: with 5 left of a batch,
 * "5" is stored, "6" leaves the batch as it was, and an emptied field is accepted.
 */
function Batches({ entries, onChange, side }: EntriesProps & { side: ReturnType<typeof returnSideOf> }) {
  return (
    <>
      {entries.map((batch, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the order never changes, and a batch can lie in two warehouses
        <View key={place} testID={`returnBatch_${batch.serialBatchNumber}`}>
          <FormBlock title={strings('batch_count', { count: place + 1 })} last={place === entries.length - 1}>
            <SelectTextView label={strings('batch_number')} value={batch.serialBatchNumber} disableIcon />
            {side.batchFacts.map(([label, key]) => (
              <SelectTextView key={key} label={strings(label)} value={withOwnPoint(toAmount(batch[key]).toFixed(2))} disableIcon />
            ))}
            <SelectTextInputView
              label={strings('r_returning_quantity')}
              placeHolder="0"
              keyboardType="decimal-pad"
              isSingleLine
              value={batch.returnedQtyValue ?? ''}
              onChange={(text) => onChange(replacing(place, withTypedQuantity(batch, text, side)))}
              wholeTestID={`batchQuantity${place}`}
            />
          </FormBlock>
        </View>
      ))}
    </>
  );
}

/**
 * The row that ticks all serials sits above the list and stays in view while it scrolls. The list
 * shows the entries unfiltered, so a row's index is also its place for replacing.
 */
function Serials({ entries, onChange }: EntriesProps) {
  const [allTicked, setAllTicked] = useState(false);
  const tickAll = (isSelected: boolean) => {
    setAllTicked(isSelected);
    onChange((all) => all.map((entry) => ({ ...entry, isSelected })));
  };
  return (
    <>
      <View style={styles.serials}>
        <TickRow text={strings('serial_number')} ticked={allTicked} onChange={tickAll} testID="allSerials" />
      </View>
      <View style={pageColumn}>
        <AppDivider />
      </View>
      <FlatList
        data={entries}
        keyExtractor={(_, place) => String(place)}
        contentContainerStyle={styles.serials}
        initialNumToRender={20}
        windowSize={5}
        renderItem={({ item, index }) => (
          <TickRow
            text={item.serialBatchNumber ?? ''}
            ticked={!!item.isSelected}
            onChange={(isSelected) => onChange(replacing(index, { ...item, isSelected }))}
          />
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  serials: { ...pageColumn, paddingHorizontal: dimension.horizontalDefault },
});
