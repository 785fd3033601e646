/*
 * Edits the two lists of an assembled product, its components and its additional costs. Both live
 * in the form's values, and the rows keep no copy: each edit, addition or removal hands the form a
 * new list, and the next render draws it. A component comes from the product search on another
 * screen and returns through a callback, while a cost starts as an empty row. Rows are addressed
 * by their position, as neither list has ids to go by.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { FormBlock } from '@/component/form/FormBlock';
import { TextInputView, type TextInputViewProps } from '@/component/form/TextInputView';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText, textKinds, textTones } from '@/component/text/AppText';
import { AppModules } from '@/core/constants/AppModules';
import { currencyCodeToSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { Product } from '../data/Product';
import type { SectionProps } from './useProductForm';

/**
 * Returns a new list in which only the entry at `index` is a copy with the patch laid over it; the
 * others are passed on as they are. With quantities 1 and 5, patching index 1 with quantity 7
 * gives 1 and 7. The comma after the type parameter keeps it from being read as a JSX tag.
 */
const changed = <Entry,>(list: Entry[], index: number, patch: Partial<Entry>) => list.map((entry, at) => (at === index ? { ...entry, ...patch } : entry));
/**
 * Goes by position and not by content, so removing one of two equal components leaves the other.
 */
const without = <Entry,>(list: Entry[], index: number) => list.filter((_, at) => at !== index);

/** What an assembled product is made of, and what else it costs to make. */
export function ProductBomDetailView({ detail: { form, isViewMode, navigation } }: SectionProps) {
  const { componentList: components, additionalCostList: costs } = form.values;
  // Opens the search with the option to add a product shown at all times, so a component that
  // doesn't exist yet can be created on the way.
  const addComponent = () =>
    navigation.push('SearchItemScreen', {
      type: AppModules.Product,
      searchPlaceHolder: strings('search_product'),
      addNewBtnText: strings('add_new_product'),
      alwaysDisplayAddOption: true,
      fromDocument: AppModules.Product,
      addProductFromBom: true,
      // Runs after the user has been on another screen, so it builds on the list that `change`
      // passes in and not on the one from the render that opened the search. The product's id is
      // stored as `productCode`, and the quantity starts at 1. Nothing is merged: choosing a
      // product twice gives two rows.
      callback: ({ productId, name }: Product) =>
        form.change(({ componentList }) => ({ componentList: [...componentList, { productCode: productId, itemName: name, quantity: 1 }] })),
    });
  // The price starts as an empty text and not as 0, so the field shows its placeholder until an
  // amount is typed.
  const addCost = () => form.change({ additionalCostList: [...costs, { label: '', price: '' }] });
  // Gives `false` in view mode, which leaves the block without an action.
  const add = (label: string, onPress: () => void, testID: string) =>
    !isViewMode && <IconButton name="add-circle" color={ApplicationTheme.secondary} label={label} onPress={onPress} style={styles.edge} testID={testID} />;

  // The component block is there in view mode too, with its hint if the list is empty. The cost
  // block is left out when viewing a product without costs, as nobody could add one there.
  // `form.place` ties each block to the form under the name of its list.
  return (
    <>
      <View {...form.place('componentList')}>
        <FormBlock title={strings('component_product')} action={add(strings('add_component'), addComponent, 'addComponentAction')}>
          {!components.length && <Hint text={strings('please_add_component_product')} />}
          {components.map(({ itemName, quantity }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a product can be listed twice, and the rows keep nothing of their own
            <Entry key={index} name={itemName} onRemove={isViewMode ? undefined : () => form.change({ componentList: without(components, index) })}>
              <AppText kind="label" style={styles.name}>
                {itemName}
              </AppText>
              <Decimal
                label={`${strings('quantity')}: ${itemName}`}
                value={quantity}
                editable={!isViewMode}
                onChange={(typed) => form.change({ componentList: changed(components, index, { quantity: typed }) })}
                testID={`ComponentQuantity${index}`}
              />
            </Entry>
          ))}
        </FormBlock>
      </View>
      {(!isViewMode || costs.length > 0) && (
        <View {...form.place('additionalCostList')}>
          <FormBlock title={strings('additional_cost')} action={add(strings('add_cost'), addCost, 'addCostAction')}>
            {!costs.length && <Hint text={strings('please_add_additional_cost')} />}
            {costs.map(({ label, price }, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: costs have no ids, and the rows keep nothing of their own
              <Entry key={index} name={label} onRemove={isViewMode ? undefined : () => form.change({ additionalCostList: without(costs, index) })}>
                <TextInputView
                  value={label}
                  placeholder={strings('cost_name')}
                  autoCapitalize="sentences"
                  isSingleLine
                  hideDivider
                  editable={!isViewMode}
                  onChange={(typed) => form.change({ additionalCostList: changed(costs, index, { label: typed }) })}
                  style={styles.name}
                  inputFieldStyle={[textKinds.detail, textTones.primary]}
                  testID={`CostName${index}`}
                />
                <AppText kind="detail" tone="secondary">
                  {currencyCodeToSymbol()}
                </AppText>
                <Decimal
                  label={`${strings('amount')}: ${label}`}
                  value={price}
                  editable={!isViewMode}
                  onChange={(typed) => form.change({ additionalCostList: changed(costs, index, { price: typed }) })}
                  testID={`CostAmount${index}`}
                />
              </Entry>
            ))}
          </FormBlock>
        </View>
      )}
    </>
  );
}

/**
 * One row with its divider. The name isn't drawn here but completes the label of the delete
 * button, so that a screen reader can tell the buttons of several rows apart. Without `onRemove`,
 * as in view mode, the row has no such button.
 */
function Entry({ name, onRemove, children }: { name: string; onRemove?(): void; children: ReactNode }) {
  return (
    <>
      <View style={styles.entry}>
        {children}
        {onRemove && (
          <IconButton
            name="delete"
            size={20}
            color={ApplicationTheme.error}
            label={`${strings('icon_delete')} ${name}`}
            onPress={onRemove}
            style={styles.edge}
          />
        )}
      </View>
      <AppDivider />
    </>
  );
}

/**
 * The caller's properties come first, so the keyboard, the placeholder and the styles set here win
 * over them. The fixed width keeps quantities and amounts in one column, whatever the length of
 * the names.
 */
const Decimal = (input: TextInputViewProps) => (
  <TextInputView
    {...input}
    placeholder="0.00"
    keyboardType="decimal-pad"
    isSingleLine
    hideDivider
    style={styles.decimal}
    inputFieldStyle={[textKinds.label, textTones.primary, styles.right]}
  />
);

const Hint = ({ text }: { text: string }) => (
  <AppText kind="detail" tone="muted" style={styles.hint}>
    {text}
  </AppText>
);

/**
 * `minWidth: 0` lets a long name shrink instead of pushing the number and the button out of the
 * row. The negative margin of `edge` moves the buttons outwards, both those in the titles and
 * those in the rows.
 */
const styles = StyleSheet.create({
  entry: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, minHeight: 48 },
  name: { flex: 1, minWidth: 0 },
  decimal: { width: 80 },
  right: { textAlign: 'right' },
  edge: { marginRight: -10 },
  hint: { paddingTop: dimension.verticalDefault },
});
