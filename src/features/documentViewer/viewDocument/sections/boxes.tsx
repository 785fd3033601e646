/*
 * Supplies the framed blocks for the viewer's sections. `Box` is the base: it sorts out empty
 * children, divides the rest by lines and vanishes when none remain. The address and remark boxes
 * rely on this and pass conditions as children, without checks of their own for an empty frame.
 * `BoxButton` is a row to be put into a frame, and `LinkRow` frames a single one.
 */
import { Children, Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon, type IconName } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { getAddressString } from '@/core/format/address';
import { strings } from '@/core/localisation/strings';
import type { Address } from '@/core/session/records';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';

/** A frame around its rows, with a line between them. Nothing without rows. */
export function Box({ children }: { children: ReactNode }) {
  // `toArray` leaves out null, undefined and booleans, which is what a failed condition yields,
  // and gives each element a key, which the fragments below take over.
  const rows = Children.toArray(children);
  if (!rows.length) return null;
  // The place is counted after the empty children have gone, so a missing first row leaves no line
  // at the top. Three rows get two lines.
  return (
    <View style={styles.box}>
      {rows.map((row, place) => (
        <Fragment key={(row as { key: string }).key}>
          {place > 0 && <AppDivider />}
          {row}
        </Fragment>
      ))}
    </View>
  );
}

interface BoxButtonProps {
  icon: IconName;
  label?: string;
  onPress(): void;
  /** It leads nowhere: because all is done, or because the user may not go there. */
  state?: 'done' | 'barred';
  testID: string;
}

/**
 * Either `state` disables the row, mutes its label and removes the arrow. Only 'done' puts a check
 * mark in the arrow's place.
 */
export function BoxButton({ icon, label, onPress, state, testID }: BoxButtonProps) {
  return (
    <Touchable disabled={!!state} onPress={onPress} style={styles.button} testID={testID}>
      <Icon name={icon} size={22} color={state ? undefined : ApplicationTheme.secondary} />
      <AppText kind="label" tone={state ? 'secondary' : 'brand'} style={styles.label}>
        {label}
      </AppText>
      {state === 'done' && <Icon name="check-circle" color={colors.green} />}
      {!state && <Icon name="navigate-next" />}
    </Touchable>
  );
}

export const LinkRow = (props: BoxButtonProps) => (
  <Box>
    <BoxButton {...props} />
  </Box>
);

function Passage({ header, text, testID }: { header: string; text: string; testID: string }) {
  return (
    <View style={styles.passage}>
      <AppText kind="caption" tone="secondary">
        {header}
      </AppText>
      <AppText kind="detail" selectable testID={testID}>
        {text}
      </AppText>
    </View>
  );
}

/**
 * Blank text must become undefined: `toArray` keeps strings, even empty ones, so `Box` would count
 * '' as a row and draw a frame around nothing.
 */
const getAddress = (address?: Address | null) => getAddressString(address).trim() || undefined;

export function AddressBox({ document, prefix }: { document: BusinessDocument; prefix: string }) {
  const [billing, shipping] = [getAddress(document.billTo), getAddress(document.shipTo)];
  return (
    <Box>
      {billing && <Passage header={strings('billing_address')} text={billing} testID={`${prefix}BillingAddress`} />}
      {shipping && <Passage header={strings('shipping_address')} text={shipping} testID={`${prefix}ShippingAddress`} />}
    </Box>
  );
}

/**
 * `!!` is needed for the same reason: an empty memo itself would pass for a row, while false is
 * dropped.
 */
export const RemarkBox = ({ memo, prefix }: { memo?: string | null; prefix: string }) => (
  <Box>{!!memo && <Passage header={strings('Remarks')} text={memo} testID={`${prefix}Remarks`} />}</Box>
);

const styles = StyleSheet.create({
  box: { marginHorizontal: dimension.horizontalDefault, borderWidth: 1, borderColor: colors.grey5, borderRadius: dimension.border.normal },
  button: { flexDirection: 'row', alignItems: 'center', gap: dimension.verticalDefault, minHeight: 52, paddingHorizontal: dimension.verticalDefault },
  label: { flex: 1 },
  passage: { gap: 2, padding: dimension.verticalDefault },
});
