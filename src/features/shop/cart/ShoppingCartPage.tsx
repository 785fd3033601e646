/*
 * Shows the cart that `ShopDataManager` holds and lets the user change it. The page draws from a
 * snapshot in React state: a press changes the manager's array first, then a fresh snapshot
 * replaces the old one. The order total is worked out from that snapshot on each render, so it
 * can't drift from the lines shown. The order button only raises an alert, and the cart stays as
 * it is.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText } from '@/component/text/AppText';
import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { TokenManager } from '@/core/session/TokenManager';
import { colors } from '@/core/theme/ThemeConstants';
import { alert } from '@/platform/alert';
import { ShopDataManager } from '../data/ShopDataManager';
import { ShopButton } from '../pieces/buttons';
import { ProductCell } from '../pieces/ProductCell';
import { SectionHeader, ShopHeader } from '../pieces/ShopHeader';
import { pageStyles, ShopPage } from '../pieces/ShopPage';
import { Tap } from '../pieces/Tap';
import { useShopNavigation } from '../pieces/useShopNavigation';

/** Copies, since the cart's own records change in place. A product can be in it twice. */
const readCart = () => ShopDataManager.getCartProducts().map((product, place) => ({ ...product, place }));

/**
 * Used for both the label and the border of the delete button, so the two keep the same colour.
 */
const red = 'rgba(240, 70, 80, 1)';

/** The cart lives on the device, and orders nothing. */
export function ShoppingCartPage() {
  const close = useCloseScreen();
  const { openDetails } = useShopNavigation();
  // The function itself is passed, so React calls it for the first render only. Later changes to
  // the cart appear here only through `show`.
  const [lines, show] = useState(readCart);
  // A line without a quantity counts once and one without a price adds nothing. Two pieces at 4.50
  // and a line without a price give 2 * 4.50 + 1 * 0 = 9, which a decimal scale of 2 prints as
  // "9.00".
  const orderTotal = lines.reduce((sum, { quantity = 1, salesPrice }) => sum + quantity * (salesPrice ?? 0), 0);

  // `place` is the line's index in the manager's array, so it holds only as long as the snapshot
  // matches that array. At quantity 1 a press on "-" gives max(1 - 1, 1) = 1, so it never removes
  // the line.
  const count = (place: number, by: number) => {
    ShopDataManager.cartItemUpdated(place, by);
    // The manager changes the record in place and tells nobody about a new quantity. Without this
    // new array React would see no change and draw nothing.
    show(readCart());
  };
  const remove = (id: number) => {
    // Unlike a change of quantity, a deletion also fires the refresh of the shop's first page.
    ShopDataManager.cartItemDeleted(id);
    // Read again, because `lines` still holds the list of the render in which the button was
    // pressed.
    const left = readCart();
    show(left);
    // `close` is handed to the dialog, not called here.
    if (!left.length) showSingleActionAlertDialog('No products', 'Your cart is empty. Please add products to cart and proceed.', strings('ok'), close);
  };

  // The row's key joins place and id, since the id alone would repeat when a product is in the
  // cart twice. After a deletion the later lines move up a place, get new keys and are mounted
  // anew, so a row shouldn't hold state of its own.
  return (
    <ShopPage>
      <ShopHeader subtitle={strings('items_available_in_your_shopping_cart', { count: lines.length })} onBack={close} />
      <ScrollView contentContainerStyle={pageStyles.column}>
        <SectionHeader title="Shipping Address" />
        <View style={styles.box}>
          <AppText kind="detail" tone="secondary">
            {strings('shop_address_placeholder')}
          </AppText>
        </View>
        <SectionHeader title={`Order list (${lines.length} items)`} />
        {lines.map((line) => (
          <ProductCell key={`${line.place} ${line.id}`} product={line} onPicture={() => openDetails(line)} onDetails={() => openDetails(line)}>
            <View style={[pageStyles.row, styles.controls]}>
              <Step label="-" onPress={() => count(line.place, -1)} />
              <AppText style={styles.quantity}>{line.quantity}</AppText>
              <Step label="+" onPress={() => count(line.place, 1)} />
              <Tap onPress={() => remove(line.id)} hitSlop={4} style={styles.delete}>
                <AppText kind="label" color={red}>
                  Delete
                </AppText>
              </Tap>
            </View>
          </ProductCell>
        ))}
        <SectionHeader title="Details" />
        <View style={styles.box}>
          <Sum title="Subtotal excl. tax" value="S$ 0.00" />
          <Sum title="Product price inclusive of tax" value="0%" />
          <Sum title="Discount" value="S$ 0.00" />
          <AppDivider />
          <Sum title="Order total" value={`S$ ${orderTotal.toFixed(TokenManager.shared().getDecimalScale())}`} total />
        </View>
      </ScrollView>
      <View style={[pageStyles.column, styles.order]}>
        <ShopButton text="Place an order" onPress={() => alert('', 'Proceed with order. Connect to ERP flow.')} testID="placeOrder" />
      </View>
    </ShopPage>
  );
}

/**
 * The box is 36 wide and high, and a `hitSlop` of 4 on each side asks for a touch area of 44 by
 * 44.
 */
function Step({ label, onPress }: { label: string; onPress(): void }) {
  return (
    <Touchable onPress={onPress} hitSlop={4} style={styles.step}>
      <AppText kind="headline" tone="secondary">
        {label}
      </AppText>
    </Touchable>
  );
}

/**
 * Takes the value as finished text, so currency and decimals are the caller's concern. `total`
 * changes only the kind of text.
 */
function Sum({ title, value, total }: { title: string; value: string; total?: boolean }) {
  const kind = total ? 'heading' : 'detail';
  return (
    <View style={pageStyles.row}>
      <AppText kind={kind} style={pageStyles.fill}>
        {title}
      </AppText>
      <AppText kind={kind}>{value}</AppText>
    </View>
  );
}

/**
 * `quantity` has a minimum width so that the "+" button keeps its place while the number is
 * narrow. The automatic left margin of `delete` takes up the free space and pushes that button to
 * the right edge.
 */
const styles = StyleSheet.create({
  box: { gap: 12, marginHorizontal: 16, padding: 14, borderWidth: 1, borderColor: colors.line, borderRadius: 12 },
  controls: { marginTop: 10 },
  step: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: 10, backgroundColor: colors.surface },
  quantity: { minWidth: 24, textAlign: 'center' },
  delete: { marginLeft: 'auto', height: 36, justifyContent: 'center', paddingHorizontal: 14, borderWidth: 1, borderColor: red, borderRadius: 10 },
  order: { padding: 16 },
});
