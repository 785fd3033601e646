/*
 * Wraps a part of the form in common padding, with an optional heading above and a dividing band
 * below unless it is the last.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { baseStyles } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { ThemeConstants } from '@/core/theme/ThemeConstants';

/** A part of the form, with a band below that parts it from the next. */
export function FormSection({ title, last, children }: { title?: string; last?: boolean; children: ReactNode }) {
  // `!!title` turns an empty title into false, as React Native allows no bare text inside a
  // `View`.
  return (
    <>
      <View style={styles.section}>
        {!!title && (
          <AppText kind="heading" weight="bold" role="heading" style={styles.title}>
            {title}
          </AppText>
        )}
        {children}
      </View>
      {!last && <View style={baseStyles.sectionDivider} />}
    </>
  );
}

const { dimension } = ThemeConstants;

/**
 * The space at the top comes from the title, so an untitled section starts flush with its content.
 */
const styles = StyleSheet.create({
  section: { paddingHorizontal: dimension.horizontalDefault, paddingBottom: dimension.verticalLarge },
  title: { marginTop: dimension.verticalLarge, marginBottom: dimension.verticalSmall },
});
