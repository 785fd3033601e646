import { type ReactNode, useContext, useEffect, useState } from 'react';
import { Animated, KeyboardAvoidingView, Modal, Platform, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { ThemeConstants } from '@/core/theme/ThemeConstants';

export interface SheetProps {
  visibility: boolean;
  /** A tap outside the card, or the back key. The sheet never hides itself: its owner does. */
  onClose(): void;
  place?: 'bottom' | 'centre';
  /** Lists of choices also close on a tap between their rows. */
  closesOnCardTap?: boolean;
  /** The colour over the screen behind. */
  dimmed?: string;
  /** Style of the card; it is white with rounded corners unless this says otherwise. */
  style?: StyleProp<ViewStyle>;
  /** What the card is about, for those who hear the screen. */
  label?: string;
  /** Identifier of the layer around the card. */
  testID?: string;
  children: ReactNode;
}

/** A card over a dimmed screen. It lives only while it shows, so that each showing starts afresh. */
export function Sheet({ visibility, ...sheet }: SheetProps) {
  return visibility ? <OpenSheet {...sheet} /> : null;
}

function OpenSheet({
  onClose,
  place = 'bottom',
  closesOnCardTap,
  dimmed = `${ThemeConstants.colors.black}60`,
  style,
  label,
  testID,
  children,
}: Omit<SheetProps, 'visibility'>) {
  const [entrance] = useState(() => new Animated.Value(0));
  const insets = useContext(SafeAreaInsetsContext);

  useEffect(() => {
    Animated.timing(entrance, { toValue: 1, duration: 180, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [entrance]);

  const atBottom = place === 'bottom';
  const motion = atBottom
    ? { translateY: entrance.interpolate({ inputRange: [0, 1], outputRange: [48, 0] }) }
    : { scale: entrance.interpolate({ inputRange: [0, 1], outputRange: [0.96, 1] }) };

  return (
    <Modal transparent visible onRequestClose={onClose} aria-label={label} supportedOrientations={['portrait', 'landscape']}>
      <Animated.View style={[styles.fill, { opacity: entrance }]}>
        <Pressable style={[styles.fill, styles.layer, { backgroundColor: dimmed }]} onPress={onClose} accessible={false} tabIndex={-1} testID={testID}>
          <KeyboardAvoidingView
            behavior="padding"
            style={[styles.area, atBottom ? styles.atBottom : styles.centred, { paddingTop: insets?.top }]}
            pointerEvents="box-none"
          >
            <Animated.View
              style={[styles.card, atBottom ? [styles.bottomCard, { paddingBottom: insets?.bottom }] : styles.centredCard, style, { transform: [motion] }]}
            >
              {closesOnCardTap ? (
                children
              ) : (
                <Pressable accessible={false} tabIndex={-1} style={styles.still}>
                  {children}
                </Pressable>
              )}
            </Animated.View>
          </KeyboardAvoidingView>
        </Pressable>
      </Animated.View>
    </Modal>
  );
}

const { border } = ThemeConstants.dimension;
/** Browsers move the focus into the dialog, which would frame the whole layer. */
const unframed = { outlineStyle: 'solid', outlineWidth: 0 } as const;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  layer: { cursor: 'auto', ...unframed },
  area: { flex: 1, alignItems: 'center' },
  atBottom: { justifyContent: 'flex-end' },
  centred: { justifyContent: 'center' },
  card: { maxHeight: '100%', backgroundColor: ApplicationTheme.primary, overflow: 'hidden' },
  bottomCard: { width: '100%', borderTopLeftRadius: border.large, borderTopRightRadius: border.large },
  centredCard: { borderRadius: border.large },
  still: { flexShrink: 1, cursor: 'auto', ...unframed },
});
