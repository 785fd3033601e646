import { type ReactNode, useEffect, useState } from 'react';
import { Animated, KeyboardAvoidingView, Platform, Pressable, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { OutsideLists } from '@/platform/listContext';
import { doubleTap } from '@/platform/secondTap';
import { Layer } from './Layer';
import { useModalInsets } from './useModalInsets';

export interface SheetProps {
  visibility: boolean;
  /** A tap outside the card, or the back key. The sheet never hides itself: its owner does. */
  onClose(): void;
  place?: 'bottom' | 'centre';
  /** Above all that is open but the lock. */
  topmost?: boolean;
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

const shade = `${colors.black}60`;

/** A card over a dimmed screen. It lives only while it shows, so that each showing starts afresh. */
export function Sheet({ visibility, ...sheet }: SheetProps) {
  if (!visibility) return null;
  return (
    <OutsideLists>
      <OpenSheet {...sheet} />
    </OutsideLists>
  );
}

function OpenSheet({ onClose, place = 'bottom', topmost, closesOnCardTap, dimmed = shade, style, label, testID, children }: Omit<SheetProps, 'visibility'>) {
  const [entrance] = useState(() => new Animated.Value(0));
  const [takesTaps, takeTaps] = useState(false);
  const insets = useModalInsets();

  useEffect(() => {
    Animated.timing(entrance, { toValue: 1, duration: 180, useNativeDriver: Platform.OS !== 'web' }).start();
    // The second half of a double tap on what opened the sheet would close it, or choose what has come to lie there.
    const timer = setTimeout(() => takeTaps(true), doubleTap);
    return () => clearTimeout(timer);
  }, [entrance]);

  const atBottom = place === 'bottom';
  const motion = atBottom
    ? { translateY: entrance.interpolate({ inputRange: [0, 1], outputRange: [48, 0] }) }
    : { scale: entrance.interpolate({ inputRange: [0, 1], outputRange: [0.96, 1] }) };

  return (
    <Layer onClose={onClose} label={label} topmost={topmost}>
      <Animated.View style={[styles.fill, { opacity: entrance }]}>
        {/* The layer lies behind the card, not around it: on Android a touchable view keeps what it contains from scrolling. */}
        <Pressable
          style={[StyleSheet.absoluteFill, styles.still, { backgroundColor: dimmed }]}
          onPress={onClose}
          accessible={false}
          tabIndex={-1}
          testID={testID}
        />
        <KeyboardAvoidingView
          behavior="padding"
          style={[styles.area, atBottom ? styles.atBottom : styles.centred, { paddingTop: insets.top, paddingLeft: insets.left, paddingRight: insets.right }]}
          pointerEvents="box-none"
        >
          <Animated.View
            style={[styles.card, atBottom ? [styles.bottomCard, { paddingBottom: insets.bottom }] : styles.centredCard, style, { transform: [motion] }]}
          >
            {closesOnCardTap ? (
              <Pressable style={[styles.content, styles.still]} onPress={onClose} accessible={false} tabIndex={-1}>
                {children}
              </Pressable>
            ) : atBottom ? (
              children
            ) : (
              // Turned on its side a phone is lower than many a dialog.
              <ScrollView style={styles.content} keyboardShouldPersistTaps="handled" alwaysBounceVertical={false}>
                {children}
              </ScrollView>
            )}
          </Animated.View>
        </KeyboardAvoidingView>
        {!takesTaps && <View style={StyleSheet.absoluteFill} />}
      </Animated.View>
    </Layer>
  );
}

const { border } = dimension;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  /** Browsers move the focus into the dialog, which would frame the whole layer. */
  still: { cursor: 'auto', outlineStyle: 'solid', outlineWidth: 0 },
  area: { flex: 1, alignItems: 'center' },
  atBottom: { justifyContent: 'flex-end' },
  centred: { justifyContent: 'center' },
  card: { maxHeight: '100%', backgroundColor: ApplicationTheme.primary, overflow: 'hidden' },
  /** As wide as a phone, in the middle of a tablet. */
  bottomCard: { width: '100%', maxWidth: 640, borderTopLeftRadius: border.large, borderTopRightRadius: border.large },
  centredCard: { borderRadius: border.large },
  content: { flexGrow: 0, flexShrink: 1 },
});
