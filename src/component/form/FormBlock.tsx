import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppDivider } from '@/component/frame/AppDivider';
import { baseStyles } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { dimension } from '@/core/theme/ThemeConstants';

interface FormBlockProps {
  title?: string;
  /** A button at the right of the title. */
  action?: ReactNode;
  /** For content that brings no room of its own above it, as rows do. */
  spaced?: boolean;
  /** No band follows. */
  last?: boolean;
  children: ReactNode;
}

/** Rows of a form that belong together, with the band that sets them off from the next. */
export function FormBlock({ title, action, spaced, last, children }: FormBlockProps) {
  return (
    <>
      <View style={[styles.block, spaced && !title && styles.spaced]}>
        {!!title && (
          <View style={spaced && styles.aboveSpaced}>
            <View style={styles.head}>
              <AppText kind="heading" role="heading" style={styles.title}>
                {title}
              </AppText>
              {action}
            </View>
            <AppDivider />
          </View>
        )}
        {children}
      </View>
      {!last && <View style={baseStyles.sectionDivider} />}
    </>
  );
}

const styles = StyleSheet.create({
  block: { paddingHorizontal: dimension.horizontalDefault, paddingTop: dimension.verticalExtraSmall, paddingBottom: dimension.verticalLarge },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 48 },
  title: { flex: 1 },
  spaced: { paddingTop: dimension.verticalLarge },
  aboveSpaced: { marginBottom: dimension.verticalDefault },
});
