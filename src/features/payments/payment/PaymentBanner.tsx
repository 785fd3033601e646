/*
 * Shows the contact's name above three labelled facts: the document's number, what is outstanding
 * and the due date. The outstanding amount arrives as finished text, so the caller decides on
 * currency and rounding, and the banner does no arithmetic.
 */
import { StyleSheet, View } from 'react-native';
import { FormBlock } from '@/component/form/FormBlock';
import { AppText } from '@/component/text/AppText';
import { formatDateFromToFormat, getTenantSelectedDateFormat } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';

/** Which invoice or bill is being paid. */
export function PaymentBanner({ document, dueDate, outstanding }: { document: BusinessDocument; dueDate?: string; outstanding: string }) {
  // The id is both the React key and the end of the test ID, as in paymentDueDate, so renaming one
  // breaks lookups by that ID. Without a due date the label stays and its value is empty.
  const facts = [
    { id: 'Number', label: strings('Invoice code'), value: `#${document.documentSequenceCode ?? ''}` },
    { id: 'Outstanding', label: strings('Outstanding'), value: outstanding },
    { id: 'DueDate', label: strings('Due Date'), value: dueDate ? formatDateFromToFormat({ date: dueDate, toFormat: getTenantSelectedDateFormat() }) : '' },
  ];
  return (
    <FormBlock spaced>
      <AppText kind="title" numberOfLines={2}>
        {document.contact?.name}
      </AppText>
      <View style={styles.facts}>
        {facts.map(({ id, label, value }) => (
          <View key={id} style={styles.fact}>
            <AppText kind="caption" tone="secondary">
              {label}
            </AppText>
            <AppText kind="label" testID={`payment${id}`}>
              {value}
            </AppText>
          </View>
        ))}
      </View>
    </FormBlock>
  );
}

/**
 * Facts that don't fit side by side wrap onto the next line, and the maximum width keeps a long
 * one within the row.
 */
const styles = StyleSheet.create({
  facts: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: dimension.horizontalDefault, marginTop: dimension.verticalDefault },
  fact: { maxWidth: '100%', gap: 2 },
});
