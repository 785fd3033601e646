/*
 * Draws a bottom sheet with a header in its handle and either a list of rows or free content
 * below. The parent owns the stop: `stop` goes in as the index, and the stop reached by the sheet
 * comes back through `onStop`. Where a `release` rule is given, it decides where the sheet goes
 * when a drag ends, unless that drag scrolled the content. The gesture ends on the UI thread, so
 * distance and speed are first sent to the JS thread, where the rule is asked and the sheet told
 * to snap.
 */
import BottomSheet, {
  BottomSheetFlatList,
  BottomSheetScrollView,
  type BottomSheetScrollViewMethods,
  type GestureEventsHandlersHookType,
  useBottomSheetInternal,
  useGestureEventsHandlersDefault,
} from '@gorhom/bottom-sheet';
import { createContext, type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import type { DraggedSheetProps } from '@/component/sheet/DraggedSheet';
import { useLatest } from '@/core/screen/useLatest';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { useNoPressAfterDrag } from './useNoPressAfterDrag';
import { useUnscrolledFrame } from './useUnscrolledFrame';

// The library takes a component and a hook, not elements and functions: what they need reaches them through contexts.
const Header = createContext<{ header?: ReactNode; testID?: string }>({});
/**
 * The distance is positive for a drag downwards, and so is the speed. The default does nothing;
 * `SheetBody` provides the function that snaps.
 */
const Released = createContext((_distance: number, _speed: number) => {});

/**
 * `list` takes precedence: `children` are drawn only without it. `testID` itself goes to the
 * handle, and the content gets it with `Content` appended.
 */
export function SheetBody<Row>({ snapPoints, stop, onStop, release, duration, header, list, children, testID = 'draggedSheet' }: DraggedSheetProps<Row>) {
  const sheet = useRef<BottomSheet>(null);
  // Attached to the scroll view only. With a list it stays null, and the effect on `stop` scrolls
  // nothing.
  const page = useRef<BottomSheetScrollViewMethods>(null);
  const area = useNoPressAfterDrag();
  // Finds the frame by the handle's test ID, so `Handle` has to carry the same one.
  useUnscrolledFrame(area, testID);
  const rule = useLatest(release);
  // Created once, so the context value stays the same between renders, while the rule is looked up
  // at each release. A rule that answers nothing sends the sheet to stop 0.
  const [released] = useState(() => (distance: number, speed: number) => sheet.current?.snapToIndex(rule()?.({ distance, speed }) ?? 0));
  // Read from the context itself, which gives null without a provider, where `useSafeAreaInsets`
  // would throw.
  const content = { paddingBottom: useContext(SafeAreaInsetsContext)?.bottom };

  useEffect(() => {
    // Lowered, it can't be scrolled, and so shows its beginning.
    if (stop === 0) page.current?.scrollTo({ y: 0, animated: true });
  }, [stop]);

  // A closed sheet reports -1, which is kept from `onStop`. Without `release` the hook is
  // undefined, and the library's own gestures apply.
  return (
    <View ref={area} style={StyleSheet.absoluteFill} pointerEvents="box-none">
      <GestureHandlerRootView style={styles.fill} pointerEvents="box-none">
        <Header value={{ header, testID }}>
          <Released value={released}>
            <BottomSheet
              ref={sheet}
              snapPoints={snapPoints}
              index={stop}
              onChange={(reached) => reached >= 0 && onStop(reached)}
              enableDynamicSizing={false}
              animateOnMount={false}
              animationConfigs={duration ? { duration } : undefined}
              gestureEventsHandlersHook={release && ruledGestures}
              handleComponent={Handle}
              backgroundComponent={Card}
              // As one element it would hide its rows from screen readers.
              accessible={false}
              accessibilityRole={null}
              accessibilityLabel={null}
            >
              {list ? (
                <BottomSheetFlatList
                  data={list.rows}
                  keyExtractor={(row: Row, index: number) => String(list.keyOf(row, index))}
                  renderItem={({ item, index }: { item: Row; index: number }) => list.row(item, index)}
                  contentContainerStyle={content}
                  keyboardShouldPersistTaps="handled"
                  testID={`${testID}Content`}
                />
              ) : (
                <BottomSheetScrollView
                  ref={page}
                  contentContainerStyle={content}
                  keyboardShouldPersistTaps="handled"
                  showsVerticalScrollIndicator={false}
                  testID={`${testID}Content`}
                >
                  {children}
                </BottomSheetScrollView>
              )}
            </BottomSheet>
          </Released>
        </Header>
      </GestureHandlerRootView>
    </View>
  );
}

function Handle() {
  const { header, testID } = useContext(Header);
  return (
    <View testID={testID}>
      <View style={styles.grip} />
      {header}
    </View>
  );
}

function Card() {
  return <View style={[StyleSheet.absoluteFill, styles.card]} pointerEvents="none" />;
}

/**
 * Replaces only the end of the gesture. Start and change remain the library's, so the sheet still
 * follows the finger.
 */
const useRuledGestures: GestureEventsHandlersHookType = () => {
  const usual = useGestureEventsHandlersDefault();
  const usualEnd = usual.handleOnEnd;
  const { animatedScrollableState, animatedPosition, animatedDetentsState } = useBottomSheetInternal();
  const released = useContext(Released);
  // Runs on the UI thread, where the sheet's ref and the rule can't be called; hence
  // `scheduleOnRN`.
  const handleOnEnd: typeof usualEnd = (source, drag) => {
    'worklet';
    // Positions count from the top of the container. At the highest stop with the content scrolled
    // by 120, the library finishes the drag; with the content at 0, or at a lower stop, the rule
    // does.
    const atTop = animatedPosition.get() === animatedDetentsState.get().highestDetentPosition;
    // Such a drag has scrolled the content, and not moved the sheet.
    if (atTop && animatedScrollableState.get().contentOffsetY > 0) usualEnd(source, drag);
    else scheduleOnRN(released, drag.translationY, drag.velocityY);
  };
  return { ...usual, handleOnEnd };
};

/** The React Compiler skips a component that names a hook without calling it. */
const ruledGestures = useRuledGestures;

/**
 * The negative offset throws the shadow upwards, over what lies behind the sheet. The `20` after
 * the colour is its alpha in hexadecimal, 32 of 255, or about an eighth.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: {
    backgroundColor: ApplicationTheme.primary,
    borderTopLeftRadius: dimension.border.large,
    borderTopRightRadius: dimension.border.large,
    boxShadow: `0 -2px 8px ${colors.black}20`,
  },
  grip: { alignSelf: 'center', width: 40, height: 4, borderRadius: 2, marginVertical: dimension.verticalSmall, backgroundColor: colors.grey4 },
});
