/*
 * Draws one open record as a list row with an amount field, either as a card of labelled parts or
 * as a line of three columns, and also draws the headings for those columns. A row keeps no state:
 * its text comes in from the owner, and every change goes back through onType with the row's
 * position. Both layouts spread the same field props, and the headings use the column styles of
 * the line, so titles and figures stay aligned.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAmountBreakupItem } from '@/component/document/DocumentSummaryItem';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { TextInputView } from '@/component/form/TextInputView';
import { ListRow } from '@/component/list/ListRow';
import { AppText, textKinds } from '@/component/text/AppText';
import { currencyCodeToSymbol, wholeAmountWithSymbol } from '@/core/format/money';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { OpenDocument, OpenItem, OpenItemsDesign } from './OpenItemsDesign';

type Look = Pick<OpenItemsDesign<unknown, OpenDocument, unknown>, 'texts' | 'rowLayout' | 'autoFocus'>;

interface OpenItemRowProps extends OpenItem {
  /**
   * memo compares this by reference, so the owner must pass the same object at each drawing, or
   * every row would be redrawn with each keystroke.
   */
  look: Look;
  /**
   * Names the row towards the owner, as codes may repeat. It also ends the test ids, and only
   * position 0 can ask for the focus.
   */
  position: number;
  text: string;
  onType(position: number, text: string): void;
}

/** A keystroke redraws its own row alone, of what may be hundreds. */
export const OpenItemRow = memo(function OpenItemRow({ look, position, text, onType, code = '', date = '', rest, currency, blockID }: OpenItemRowProps) {
  const { texts } = look;
  const left = wholeAmountWithSymbol(rest, currencyCodeToSymbol(currency));
  // Shared by both layouts. The first row asks for the focus only while its text is empty, so one
  // that is mounted with an amount already in it leaves the focus alone.
  const field = {
    value: text,
    // The text goes up as it was typed. If the owner refuses it, the text prop simply stays what
    // it was.
    onChange: (typed: string) => onType(position, typed),
    keyboardType: 'decimal-pad' as const,
    isSingleLine: true,
    autoCorrect: false,
    autoFocus: look.autoFocus && position === 0 && !text,
    hideDivider: true,
    inputFieldStyle: styles.field,
    testID: `OpenItem${position}`,
  };
  // A card shows the date only if the design has a heading for it. The double negation turns an
  // empty heading into false, because a bare string may not stand directly in a View.
  if (look.rowLayout === 'card') {
    return (
      <ListRow testID={blockID}>
        <View style={styles.part}>
          {getAmountBreakupItem(texts.code, code, `openItemCode${position}`)}
          {!!texts.date && getAmountBreakupItem(texts.date, date, `openItemDate${position}`)}
          {getAmountBreakupItem(texts.rest, left, `openItemRest${position}`)}
          <SelectTextInputView
            {...field}
            label={texts.amount}
            placeHolder={texts.placeholder}
            inputLabelStyle={textKinds.label}
            inputTextStyle={styles.box}
            style={styles.typed}
          />
        </View>
      </ListRow>
    );
  }
  // In a line no label stands beside the field, so its label joins heading and code: "Amount" and
  // "A-17" give "Amount: A-17".
  return (
    <ListRow style={styles.line} testID={blockID}>
      <AppText kind="detail" style={styles.part}>
        {code}
      </AppText>
      <AppText kind="detail" style={[styles.part, styles.figure, styles.rest]}>
        {left}
      </AppText>
      <TextInputView {...field} label={`${texts.amount}: ${code}`} placeholder={texts.placeholder} style={[styles.part, styles.amount]} />
    </ListRow>
  );
});

/**
 * Each column takes its style by index, and the later flex replaces the 1 of the shared part. With
 * flexes of 1, 1.1 and 0.95, a width of 305 after the gaps is split into 100, 110 and 95, as in
 * the rows. The headings serve as keys, so the three texts must differ.
 */
export function OpenItemColumns({ texts }: Pick<Look, 'texts'>) {
  return (
    <ListRow style={[styles.line, styles.columns]}>
      {[texts.code, texts.rest, texts.amount].map((heading, column) => (
        <AppText
          key={heading}
          kind="label"
          tone="secondary"
          style={[styles.part, column > 0 && styles.figure, [undefined, styles.rest, styles.amount][column]]}
        >
          {heading}
        </AppText>
      ))}
    </ListRow>
  );
}

const styles = StyleSheet.create({
  line: { gap: dimension.horizontalSmall },
  columns: { minHeight: 44 },
  part: { flex: 1, minWidth: 0 },
  figure: { textAlign: 'right' },
  /** Figures of eight digits stay on one line on the narrowest phones. */
  rest: { flex: 1.1 },
  amount: { flex: 0.95 },
  typed: { marginTop: dimension.verticalExtraSmall, marginBottom: dimension.verticalSmall },
  box: { maxWidth: 180, marginLeft: 'auto' },
  field: {
    ...textKinds.detail,
    textAlign: 'right',
    paddingVertical: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalSmall,
    borderWidth: 1,
    borderRadius: dimension.border.normal,
    borderColor: ApplicationTheme.navigationColor,
  },
});
