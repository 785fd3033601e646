/*
 * Lets the user pick a stock product and hands it to the screen that asked. Typed text goes to the
 * service, whose answer replaces the list. A scanned barcode is compared only with the products
 * already listed and sends no request. Both ways end in `select`, which calls `onSelect` and
 * closes the screen.
 */
import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { DocProductItemView } from '@/component/list/DocProductItemView';
import { ListRow } from '@/component/list/ListRow';
import { SearchField } from '@/component/list/SearchField';
import { pageColumn } from '@/component/styles/baseStyles';
import { showMessage } from '@/core/errors/showErrors';
import { isSameBarcode } from '@/core/format/barcodes';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { Presenter } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { getProductTypeText } from '@/features/product/data/productChoices';
import { StockManagementApiClient } from '../data/StockManagementApiClient';
import type { ProductBrief } from '../data/stockRecords';

class SearchStockProductPresenter extends Presenter<{ showProducts(products: ProductBrief[]): void }> {
  private readonly apiClient = new StockManagementApiClient();

  /**
   * Runs at every change of the text. It shows neither a loader nor an error, so typing is not
   * interrupted.
   */
  getProductBrief(search: string) {
    this.load(() => this.apiClient.getProductBrief(search), this.view.showProducts, { loader: 'never', onError: 'silent' });
  }
}

/** Picks one of the stock service's products, by its name or its barcode. */
export function SearchStockProductScreen({ navigation, route: { params } }: ScreenProps<'SearchStockProductScreen'>) {
  const close = useCloseScreen();
  const [query, setQuery] = useState(params.query ?? '');
  // The passed products count only at the first render; they stay listed until an answer to typed
  // text replaces them.
  const [products, showProducts] = useState(params.products ?? []);
  const [presenter] = usePresenter(SearchStockProductPresenter, { showProducts });

  const search = (text: string) => {
    setQuery(text);
    presenter.getProductBrief(text);
  };
  // Guarded against a double tap, which would hand over the product twice and close a second
  // screen.
  const select = useSingleTap((product: ProductBrief) => {
    params.onSelect?.(product);
    close();
  });
  const onBarcodeRead = (text: string) => {
    // With three products listed, two sharing the barcode shrink the list to those two for the
    // user to choose. A single match is selected at once, and no match leaves the list as it is
    // and says so.
    const found = products.filter(({ barcode }) => isSameBarcode(barcode, text));
    if (found.length > 1) showProducts(found);
    else if (found[0]) select(found[0]);
    else showMessage(strings('scanned_not_listed'));
  };

  return (
    <ScreenFrame
      title={strings('search_product')}
      rightButtonIconName="qr-code-scanner"
      rightButtonLabel={strings('scan_barcode')}
      onRightButtonClick={() => navigation.push('BarcodeScannerScreen', { onBarcodeRead })}
    >
      <SearchField value={query} onChange={search} aboveRows />
      <FlatList
        data={products}
        keyExtractor={({ pid }) => pid}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={pageColumn}
        renderItem={({ item }) => (
          <ListRow onPress={() => select(item)} style={styles.row}>
            <DocProductItemView itemId={item.id} name={item.name} number={item.documentSequenceCode} type={getProductTypeText(item.type)} />
          </ListRow>
        )}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'column', alignItems: 'stretch', justifyContent: 'center' },
});
