/*
 * Draws the frame around a stock form: the title, the save button, the caller's own rows and the
 * product lines with a button to add one. Values live in the form from useStockForm; the lines
 * change them through the small list object made by linesOf. Whether save exists decides if the
 * page can be edited at all.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { InventoryAuditItem, type LineList } from '../stockLine/InventoryAuditItem';
import { newLine } from '../stockLine/lineRules';
import { listDesigns } from '../stockList/listDesigns';
import type { StockForm } from './useStockForm';

interface StockFormPageProps {
  stockForm: StockForm;
  /** Without it, whether the record is created or edited. */
  title?: string;
  /** The lines wait for a warehouse. */
  withoutLines?: boolean;
  /** The rows above the lines. */
  children: ReactNode;
}

/**
 * Lets a line change the form by its key. The updates work on the lines current at that moment,
 * and lines with another key keep their identity.
 */
const linesOf = ({ change, latest }: StockForm['form']): LineList => ({
  change: (key, patch) => change(({ lines }) => ({ lines: lines.map((line) => (line.key === key ? { ...line, ...patch } : line)) })),
  remove: (key) => change(({ lines }) => ({ lines: lines.filter((line) => line.key !== key) })),
  // Asks the latest values and not the rendered ones, so a product picked a moment ago in another
  // line already counts.
  holds: (pid) => latest().lines.some((line) => line.pid === pid),
});

/** What the three stock forms share: the frame, the lines and the button that adds one. */
export function StockFormPage({ stockForm, title, withoutLines, children }: StockFormPageProps) {
  const { form, work, save, close, kind, isStored } = stockForm;
  const { lines, items, warehouse, direction } = form.values;
  // Made once, so the lines receive the same object in each render. This relies on change and
  // latest from the first render staying usable as long as the page lives.
  const [list] = useState(() => linesOf(form));
  // Counts additions and doesn't fall when a line is removed, so FormScroll sees a new number for
  // each added line.
  const [added, setAdded] = useState(0);
  const add = () => {
    // A new line takes over the form's direction, or STOCK_OUT while there is none.
    form.change((values) => ({ lines: [...values.lines, newLine({ stockType: direction ?? 'STOCK_OUT' })] }));
    setAdded(added + 1);
  };

  // A given title wins. Otherwise a page with save reads 'Edit' or 'stock_create', and one without
  // it takes the title of its kind. A missing save also removes the button's text and makes the
  // form read-only.
  return (
    <ScreenFrame
      title={title ?? strings(save ? (isStored ? 'Edit' : 'stock_create') : listDesigns[kind].title)}
      onBack={close}
      work={work}
      rightButtonTextName={save && strings('save')}
      onRightButtonClick={save}
    >
      <FormScroll form={form} addedRows={added} readOnly={!save}>
        <FormBlock last={withoutLines}>{children}</FormBlock>
        {!withoutLines &&
          lines.map((line, index) => (
            <InventoryAuditItem
              key={line.key}
              line={line}
              index={index}
              kind={kind}
              list={list}
              items={items}
              selectedWarehouse={warehouse}
              disabled={isStored}
            />
          ))}
        {!withoutLines && !isStored && <WideButton text={strings('product')} icon="add" outlined onPress={add} style={styles.add} testID="stockAddLine" />}
      </FormScroll>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  add: { margin: dimension.horizontalDefault },
});
