/*
 * Holds the form of a return: date, warehouse and a quantity for each line that still has
 * something to give back. Quantities come from typing in a row or from the tracking screen, and
 * both end in changeLine, which patches the form's items. Saving checks the items and passes the
 * values to the host's onSave, together with a way to put renewed lines back into the form.
 */
import { useNavigation } from '@react-navigation/native';
import type { ComponentProps } from 'react';
import { DateRow } from '@/component/form/DateRow';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { useForm } from '@/component/form/useForm';
import { WarehouseRow } from '@/component/form/WarehouseRow';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ColumnHeads } from '@/component/list/ColumnHeads';
import type { DocumentType } from '@/core/constants/AppModules';
import { asDay, getDefaultMaxDate, getDisplayDate, getMinOfTodayBBDate } from '@/core/format/dates';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { returnSideOf } from '../data/returns/ReturnSide';
import { type CreationLine, type ReturnFormData, type ReturnWarehouse, remainingOf } from '../data/returns/returns';
import { ReturnItemView } from './ReturnItemView';

interface CreateReturnViewProps extends ComponentProps<typeof ScreenFrame> {
  lines: CreationLine[];
  warehouses: ReturnWarehouse[];
  documentType: DocumentType;
  /**
   * An implementation may call renewLines when the quantities no longer fit what has been returned
   * meanwhile.
   */
  onSave(form: ReturnFormData, renewLines: (items: CreationLine[]) => void): Promise<boolean>;
}

/**
 * One line above zero is enough: quantities 0 and 2 give false, which means no error, while 0 and
 * 0 give the message.
 */
const checkItems = (items: CreationLine[]) =>
  !items.some((line) => toAmount(line.quantityToReturn) > 0) && { title: strings('missing_field'), message: strings('r_error_empty_returning_quantity') };

/** The form of a new return, as a whole screen. Its host says how the button that saves looks. */
export function CreateReturnView({ lines, warehouses, documentType, onSave, ...frame }: CreateReturnViewProps) {
  const navigation = useNavigation<ScreenProps<'CreateReturnScreen'>['navigation']>();
  const { texts } = returnSideOf(documentType);
  // Lines with nothing remaining are left out from the start. With an empty warehouse list the
  // warehouse is undefined.
  const start: ReturnFormData = { items: lines.filter((line) => remainingOf(line) > 0), warehouse: warehouses[0], date: asDay() };
  const form = useForm({ start, checks: { items: checkItems } });
  const { items, warehouse, date } = form.values;

  // Reads the latest items and not those of this render, because the tracking screen calls back
  // later and would otherwise undo changes made since. Lines are matched by product code.
  const changeLine = ({ productCode }: CreationLine, patch: Partial<CreationLine>) =>
    form.change({ items: form.latest().items.map((line) => (line.productCode === productCode ? { ...line, ...patch } : line)) });
  const chooseEntries = (data: CreationLine) =>
    navigation.navigate('AdvancedTrackingReturnScreen', {
      data,
      documentType,
      // Two records are kept: all offered entries with their marks, for the next opening, and the
      // chosen ones alone. With two of three serials ticked, the quantity becomes 2, with three
      // entries in the first and two in the second.
      onSave: (chosen, advTrackingData) =>
        changeLine(data, { advTrackingData, quantityToReturn: chosen.totalReturnedQty, advancedTrackingMetaData: chosen.advancedTracking }),
    });

  // Renewed lines replace the items alone, so the chosen date and warehouse survive.
  const save = () => form.submitTo((values) => onSave(values, (renewed) => form.change({ items: renewed })));

  // The host's frame props are spread last and win over the title and button handler set here.
  return (
    <ScreenFrame title={strings(texts.createTitle)} onRightButtonClick={save} {...frame}>
      <FormScroll form={form}>
        <FormBlock>
          <DateRow
            label={strings('r_return_Date')}
            value={getDisplayDate(date)}
            iconName="calendar-today"
            date={date}
            minDate={getMinOfTodayBBDate()}
            maxDate={getDefaultMaxDate()}
            onChosen={(chosen) => form.change({ date: chosen })}
            wholeTestID="returnDate"
          />
          <WarehouseRow
            warehouse={warehouse}
            options={warehouses}
            onChosen={(chosen) => form.change({ warehouse: chosen })}
            wholeTestID="returnWarehouse"
            hideDivider
          />
        </FormBlock>
        <ColumnHeads left={strings('products')} right={strings('r_returning_quantity')} />
        {items.map((line) => (
          <ReturnItemView
            key={line.productCode}
            line={line}
            movedLabel={strings(texts.moved)}
            onTyped={(quantityToReturn) => changeLine(line, { quantityToReturn })}
            onChooseEntries={() => chooseEntries(line)}
          />
        ))}
      </FormScroll>
    </ScreenFrame>
  );
}
