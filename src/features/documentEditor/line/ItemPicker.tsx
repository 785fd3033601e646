/*
 * Lets the user search for the product or account of a line and, for a product with units to
 * choose from, pick its unit. What is shown comes from the presenter's state, and each choice,
 * search or clearing goes back to the presenter, so the component keeps no state of its own. A
 * user with the permission can turn a search without hits into a new product, which is chosen once
 * the other screen hands it back.
 */
import { useNavigation } from '@react-navigation/native';
import { SuggestionField } from '@/component/form/SuggestionField';
import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { hasPermissionFor } from '@/core/permissions/permissions';
import { retryOf, type Work } from '@/core/screen/Presenter';
import { type LineContext, sideOf } from '@/features/documents/data/lines/LineContext';
import { ViewType } from '@/features/product/data/productEnums';
import { productFacts } from '@/features/product/data/productFacts';
import type { AddProductParams } from '../data/editorParams';
import type { AddProductPresenter, Item, LineState } from './AddProductPresenter';
import { chosenUnitId, unitChoices } from './units';

interface ItemPickerProps {
  presenter: AddProductPresenter;
  work: Work;
  state: LineState;
  params: AddProductParams;
  placeholder: string;
}

const maxHeight = 180;

/** Products of one name differ in number, price or stock. */
function entryOf(item: Item, side: LineContext['side']) {
  const title = item.name ?? '';
  // The presence of the key tells a product from an account, even if its value is empty. An
  // account goes by its code and has no second line.
  if (!('documentSequenceCode' in item)) return { id: item.code ?? '', title, item };
  const id = item.documentSequenceCode ?? '';
  // Empty parts are filtered out, so no separator is left over when the number or the facts are
  // missing.
  return { id, title, subtitle: [id, productFacts(item, side)].filter(Boolean).join(' · '), item };
}

/** The line's product or account, and the unit of a product that has several. */
export function ItemPicker({ presenter, work, state, params, placeholder }: ItemPickerProps) {
  const navigation = useNavigation<ScreenProps<'AddProductScreen'>['navigation']>();
  const { line, product, firstItems, foundItems, searchText, searching, unitNames } = state;
  const isProduct = params.type !== AppModules.Accounts;
  // Locks both fields, since a part of an invoice item has to stay with the product and unit it
  // was taken from.
  const locked = presenter.isPartialInvoiceItem();
  // Accounts can't be created here, whatever the permission.
  const mayCreate = isProduct && hasPermissionFor('erp_product_create');
  const units = unitChoices(product, unitNames);
  // Stays undefined until there is a line. The unit field then finds no match and falls back to
  // the name in the line's own unit definition, which also serves a unit that is not among the
  // choices.
  const unitId = line && chosenUnitId(line, product);

  const createProduct = (productName: string) =>
    navigation.push('ProductDetailScreen', {
      viewType: ViewType.CREATE,
      productName,
      document: params.documentType,
      addProductFromBom: false,
      // A result without a productId chooses nothing, and the line stays as it was.
      onAddProduct: (made) => made?.productId && presenter.choose(made),
    });

  // Hits of a search take the place of the first items and are marked unfiltered. A retry repeats
  // the search if there is a search text, and otherwise the loading of the first items. The name
  // on the line goes before that of the product, which fills in while the line has none.
  return (
    <>
      <SuggestionField
        entries={(foundItems ?? firstItems ?? []).map((item) => entryOf(item, sideOf(params.documentType)))}
        unfiltered={!!foundItems}
        value={isProduct ? (line?.productName ?? product?.name) : line?.accountName}
        placeholder={placeholder}
        onSearch={(text) => presenter.search(text)}
        searchDelay={300}
        busy={searching || (work.refreshing && !line)}
        retry={retryOf(presenter, work, searchText ? 'search' : 'firstItems')}
        onSelect={({ item }) => presenter.choose(item)}
        onClear={() => presenter.clear()}
        noHitsText={strings(mayCreate ? 'add_product' : 'not_found')}
        onNoHits={mayCreate ? createProduct : undefined}
        staysOpen
        disabled={locked}
        maxHeight={maxHeight}
        testID="AddProductItem"
      />
      {units.length > 0 && (
        <SuggestionField
          entries={units}
          value={units.find(({ id }) => id === unitId)?.title ?? line?.documentUOMSchemaDefinition?.name}
          placeholder={strings('uom')}
          onSelect={({ unit }) => presenter.chooseUnit(unit)}
          noHitsText={strings('not_found')}
          disabled={locked}
          maxHeight={maxHeight}
          testID="AddProductUnit"
        />
      )}
    </>
  );
}
