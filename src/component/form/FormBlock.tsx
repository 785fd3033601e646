import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { baseStyles } from '@/component/styles/baseStyles';
import { ThemeConstants } from '@/core/theme/ThemeConstants';

interface FormBlockProps {
  /** For content that brings no room of its own above it, as rows do. */
  spaced?: boolean;
  /** No band follows. */
  last?: boolean;
  children: ReactNode;
}

/** Rows of a form that belong together, with the band that sets them off from the next. */
export function FormBlock({ spaced, last, children }: FormBlockProps) {
  return (
    <>
      <View style={[styles.block, spaced && styles.spaced]}>{children}</View>
      {!last && <View style={baseStyles.sectionDivider} />}
    </>
  );
}

const { dimension } = ThemeConstants;

const styles = StyleSheet.create({
  block: { paddingHorizontal: dimension.horizontalDefault, paddingTop: dimension.verticalExtraSmall, paddingBottom: dimension.verticalLarge },
  spaced: { paddingTop: dimension.verticalLarge },
});
