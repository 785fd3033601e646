/*
 * Supplies the separate rows from which the head of the document form is put together. Apart from
 * the date that is being picked, the rows hold no state: each shows the value it is given and
 * reports a change through a callback, and the owner must pass the new value back for it to
 * appear. Only the contact row consults the user's permissions.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { InputItemClickable } from '@/component/form/InputItemClickable';
import { SuggestionField } from '@/component/form/SuggestionField';
import { TextInputView } from '@/component/form/TextInputView';
import { DatePicker } from '@/component/picker/DatePicker';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { getAddressString } from '@/core/format/address';
import { getDefaultMaxDate, getDisplayDate, getMinOfTodayBBDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import type { Address } from '@/core/session/records';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { Contact, StoredContact } from '@/features/contacts/data/Contact';
import type { NumberPicker } from '@/features/product/data/useNumberPicker';
import type { FormLabels } from './viewProviders';

// The rows above the lines: for whom, when, under which number and to where.

interface ContactFieldProps {
  placeholder: string;
  contact?: Contact;
  contactList: StoredContact[];
  /**
   * Like the placeholder, `retry` and `disabled`, this goes straight to the suggestion field
   * through `...field`.
   */
  busy: boolean;
  /** Given after a failed search. */
  retry?(): void;
  disabled: boolean;
  onContactSearch(text: string): void;
  /** Without a contact the field was cleared. */
  onSelectedContact(contact?: Contact): void;
  /**
   * Reached only by users who may create contacts.
   */
  addNewContact(name: string): void;
}

export function ContactField({ contact, contactList, onContactSearch, onSelectedContact, addNewContact, ...field }: ContactFieldProps) {
  // Decides the text and the action together. Without the permission the field says that nothing
  // was found and offers no action, so nobody is invited to do what they may not.
  const mayCreate = hasPermissionFor(PERMISSIONS_BY_MODULE.CONTACTS.CREATE);
  // Each entry carries its whole contact along, so a choice returns the full record without a
  // search by ID. Clearing calls the same callback with no argument, which the owner must read as
  // "no contact" and not ignore.
  return (
    <SuggestionField
      {...field}
      entries={contactList.map((entry) => ({ id: entry.id, title: entry.name, description: entry.documentSequenceCode, contact: entry }))}
      value={contact?.name}
      searchDelay={700}
      onSearch={(text) => onContactSearch(text)}
      onSelect={(entry) => onSelectedContact(entry.contact)}
      onClear={() => onSelectedContact()}
      noHitsText={strings(mayCreate ? 'add_contact' : 'not_found')}
      onNoHits={mayCreate ? addNewContact : undefined}
      staysOpen
      style={styles.margins}
      testID="contactField"
    />
  );
}

/**
 * Either date may be missing; its field then shows only its hint.
 */
interface DatesRowProps {
  labels: FormLabels;
  date?: Date;
  dueDate?: Date;
  isFromDocumentScanner?: boolean;
  onDate(date: Date): void;
  onDueDate(date: Date): void;
}

export function DatesRow({ labels, date, dueDate, isFromDocumentScanner, onDate, onDueDate }: DatesRowProps) {
  // Names the date whose calendar is open, or is undefined while none is. One value for both means
  // that two calendars can never be open together.
  const [picking, setPicking] = useState<'docDate' | 'dueOrValidDate'>();
  // The keys are the same names as in the labels, so one name finds both the date and its texts.
  const dates = { docDate: date, dueOrValidDate: dueDate };
  // For `dueOrValidDate` the hint is the label of that name, and the text put before the date is
  // the label `dueOrValidDate_pre`. A new date field therefore needs both labels.
  const field = (name: keyof typeof dates, testID: string) => (
    <View style={styles.date}>
      <InputItemClickable
        hint={labels[name]}
        value={dates[name] && `${labels[`${name}_pre`]} ${getDisplayDate(dates[name])}`}
        materialIcon="date-range"
        iconAtLeft
        isFromDocumentScanner={isFromDocumentScanner}
        click={() => setPicking(name)}
        testID={testID}
      />
    </View>
  );
  // Closing first does no harm to the next line: the setter only asks for a new render, and
  // `picking` keeps its value within this one. The date therefore still goes to the field that was
  // tapped.
  const pick = (picked: Date) => {
    setPicking(undefined);
    (picking === 'docDate' ? onDate : onDueDate)(picked);
  };
  // The calendar is mounted only while a field is being picked, so it starts from that field's
  // date each time. Both dates share the same earliest and latest day.
  return (
    <>
      <View style={[styles.margins, styles.dates]}>
        {field('docDate', 'SelectDate')}
        {field('dueOrValidDate', 'SelectDueDate')}
      </View>
      {picking && (
        <DatePicker
          date={dates[picking]}
          minDate={getMinOfTodayBBDate()}
          maxDate={getDefaultMaxDate()}
          onConfirm={pick}
          onCancel={() => setPicking(undefined)}
        />
      )}
    </>
  );
}

/**
 * A missing code leaves the part after the colon empty, where the template would otherwise print
 * "undefined".
 */
export function LinkedDocumentRow({ label, code }: { label: string; code?: string }) {
  return (
    <View style={[styles.margins, styles.row]} testID="SequenceCode">
      <Icon name="link" size={20} />
      <AppText kind="detail" style={styles.grows}>{`${label}: ${code ?? ''}`}</AppText>
    </View>
  );
}

/**
 * The field stops at 13 characters while typing. `onChange` receives the text as it stands.
 */
export function TaxInvoiceNumberRow({ value, onChange }: { value: string; onChange(text: string): void }) {
  return (
    <View style={[styles.margins, styles.row]}>
      <Icon name="tag" size={20} />
      <View style={styles.grows}>
        <TextInputView
          value={value}
          onChange={onChange}
          placeholder={strings('tax_invoice_number')}
          maxLength={13}
          isSingleLine
          hideDivider
          wholeTestID="tax_invoice_number"
        />
      </View>
    </View>
  );
}

/**
 * `disabled` does two things: it stops typing and removes the button for the number formats.
 * `type` and `open` are handed over as bare functions, so the picker must supply ones that work
 * without `this`.
 */
export function DocumentNumberRow({ picker, disabled }: { picker: NumberPicker; disabled: boolean }) {
  return (
    <View style={[styles.margins, styles.row]}>
      <Icon name="receipt-long" size={20} />
      <View style={styles.grows}>
        <TextInputView
          value={picker.code}
          onChange={picker.type}
          placeholder={strings('document_code_hint')}
          editable={!disabled}
          autoCorrect={false}
          isSingleLine
          hideDivider
          testID="DocumentCode"
        />
      </View>
      {!disabled && <IconButton name="expand-more" label={strings('custom_num_select')} onPress={picker.open} testID="documentNumberFormats" />}
    </View>
  );
}

/**
 * Shows the addresses side by side, leaving out those without any text.
 */
export function AddressBlock({ shipping, billing }: { shipping?: Address; billing?: Address }) {
  // Empty addresses are dropped before the positions are counted. With only a billing address,
  // that block has position 0 and so gets no dividing line at its left, as it would if the
  // shipping block stood before it.
  const blocks = [
    { title: strings('SHIPPING ADDRESS'), info: getAddressString(shipping) },
    { title: strings('BILLING ADDRESS'), info: getAddressString(billing) },
  ].filter(({ info }) => info);
  // Returning nothing here also avoids the top margin of an empty box.
  if (!blocks.length) return null;
  return (
    <View style={[styles.margins, styles.addresses]} testID="documentAddresses">
      {blocks.map(({ title, info }, place) => (
        <View key={title} style={[styles.address, place > 0 && styles.secondAddress]}>
          <AppText kind="caption" weight="semiBold">
            {title}
          </AppText>
          <AppText kind="caption" tone="secondary">
            {info}
          </AppText>
        </View>
      ))}
    </View>
  );
}

/**
 * One colour for the borders of rows, date fields and the address divider.
 */
const line = ApplicationTheme.navigationColor;

/**
 * The date fields sit side by side while there is room for at least 150 each plus the gap, 300 and
 * the gap in total; otherwise the second wraps below. As each grows, a wrapped field fills its own
 * line.
 */
const styles = StyleSheet.create({
  margins: { marginHorizontal: dimension.horizontalDefault },
  grows: { flex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalSmall,
    minHeight: 48,
    borderBottomWidth: dimension.dividerHeight,
    borderBottomColor: line,
  },
  dates: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: dimension.horizontalSmall,
    marginTop: dimension.verticalDefault,
    marginBottom: dimension.verticalExtraSmall,
  },
  date: { flexGrow: 1, flexDirection: 'row', minWidth: 150, paddingHorizontal: 6, borderWidth: 1, borderRadius: dimension.border.normal, borderColor: line },
  addresses: { flexDirection: 'row', gap: dimension.verticalDefault, marginTop: dimension.verticalDefault },
  address: { flex: 1, gap: 2 },
  secondAddress: { paddingLeft: dimension.verticalDefault, borderLeftWidth: 2, borderLeftColor: line },
});
