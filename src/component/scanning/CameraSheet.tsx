/*
 * Draws a DraggedSheet with two stops and a header, and leaves it to the owner whether the sheet
 * is up. Both ways of moving it, the arrow and the drag, end in `onRaised`; the sheet keeps no
 * state of its own here, so the owner has to pass the new `raised` back for the arrow and the stop
 * to follow.
 */
import type { ComponentProps, ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Icon } from '@/component/picture/Icon';
import { DraggedSheet } from '@/component/sheet/DraggedSheet';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';

export interface Raising {
  /** Raised, the sheet hides the camera, which its owner then pauses. */
  raised: boolean;
  /**
   * Gets the state that is wanted, not a signal to flip the present one.
   */
  onRaised(raised: boolean): void;
}

interface CameraSheetProps<Row> extends Raising {
  title: string;
  /** Stands between the title and the arrow. */
  summary?: ReactNode;
  /**
   * Borrowed from DraggedSheet for the same Row, so the two cannot drift apart.
   */
  list: ComponentProps<typeof DraggedSheet<Row>>['list'];
  testID: string;
  toggleTestID: string;
}

/**
 * From low to high: place 0 is the lowered sheet and place 1 the raised one, and the code below
 * counts on that order.
 */
const snapPoints: `${number}%`[] = ['20%', Platform.OS === 'ios' ? '91%' : '100%'];

/** Rows at the foot of a camera, which are dragged up to be read. */
export function CameraSheet<Row>({ title, summary, list, raised, onRaised, testID, toggleTestID }: CameraSheetProps<Row>) {
  const header = (
    <View style={styles.header}>
      <Icon name="qr-code-scanner" color={ApplicationTheme.secondary} />
      <AppText kind="heading" role="heading" style={styles.title}>
        {title}
      </AppText>
      {summary}
      <IconButton
        name={raised ? 'expand-more' : 'expand-less'}
        label={strings(raised ? 'scanned_lower' : 'scanned_raise')}
        testID={toggleTestID}
        onPress={() => onRaised(!raised)}
      />
    </View>
  );
  // Turns the flag into a place in `snapPoints` and back: true gives stop 1, and a drag that ends
  // at stop 0 reports false.
  return <DraggedSheet testID={testID} snapPoints={snapPoints} stop={raised ? 1 : 0} onStop={(stop) => onRaised(stop === 1)} header={header} list={list} />;
}

const styles = StyleSheet.create({
  header: {
    ...pageColumn,
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalSmall,
    paddingLeft: dimension.horizontalDefault,
    paddingRight: dimension.horizontalSmall,
  },
  title: { flex: 1 },
});
