import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { baseStyles } from '@/component/styles/baseStyles';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';

/** A part of the form, with a band below that parts it from the next. */
export function FormSection({ title, last, children }: { title?: string; last?: boolean; children: ReactNode }) {
  return (
    <>
      <View style={styles.section}>
        {!!title && (
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
        )}
        {children}
      </View>
      {!last && <View style={baseStyles.sectionDivider} />}
    </>
  );
}

const { dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  section: { paddingHorizontal: dimension.horizontalDefault, paddingBottom: dimension.verticalLarge },
  title: {
    marginTop: dimension.verticalLarge,
    marginBottom: dimension.verticalSmall,
    fontSize: fontSizes.medium,
    fontWeight: AppFonts.InterBold,
    color: ApplicationTheme.textPrimary,
  },
});
