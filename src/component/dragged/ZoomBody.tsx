/*
 * Lets its content be moved and scaled by pinch, drag or, in a browser, the mouse wheel. Each of
 * them passes a change to one `Zoom` object, which applies it to the present state, limits the
 * result and writes it to animated values, so no gesture renders the component. Until the view has
 * been measured its size is 0, and the content can't be moved.
 */
import { useEffect, useImperativeHandle, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import type { ZoomViewProps } from '../picture/ZoomView';
import { useNoPressAfterDrag } from './useNoPressAfterDrag';

const largest = 5;
const between = (least: number, value: number, most: number) => Math.min(Math.max(value, least), most);

/** The content can be moved until its edge is in the middle of the view, so that nothing stays below a sheet. */
class Zoom {
  private readonly offset = new Animated.ValueXY();
  private readonly factor = new Animated.Value(1);
  /**
   * The shift comes before the scale, so it counts in pixels of the view: the content follows the
   * finger equally far at any scale.
   */
  readonly transform = [...this.offset.getTranslateTransform(), { scale: this.factor }];
  private size = { width: 0, height: 0 };
  private now = { x: 0, y: 0, scale: 1 };

  measure(size: { width: number; height: number }) {
    this.size = size;
  }

  moveBy(x: number, y: number) {
    this.show(this.now.x + x, this.now.y + y, this.now.scale);
  }

  /** What is in the middle of the view stays there. */
  scaleBy(change: number) {
    const { x, y, scale } = this.now;
    const next = between(1, scale * change, largest);
    // The shift grows by the factor really applied, not by `change`. From scale 4, a change of 2
    // stops at 5, so a shift of 40 becomes 50, not 80.
    this.show((x * next) / scale, (y * next) / scale, next);
  }

  reset() {
    this.show(0, 0, 1);
  }

  private show(x: number, y: number, scale: number) {
    // In a view 300 wide, content at scale 2 is 600 wide and may shift by 300 either way.
    const within = (shift: number, side: number) => between((-side * scale) / 2, shift, (side * scale) / 2);
    this.now = { x: within(x, this.size.width), y: within(y, this.size.height), scale };
    this.offset.setValue(this.now);
    this.factor.setValue(scale);
  }
}

export function ZoomBody({ children, style, testID, ref }: ZoomViewProps) {
  const [zoom] = useState(() => new Zoom());
  const area = useNoPressAfterDrag();
  useImperativeHandle(ref, () => ({ reset: () => zoom.reset() }));

  useEffect(() => {
    if (Platform.OS !== 'web') return;
    const element = area.current as unknown as HTMLElement;
    const turn = (event: WheelEvent) => {
      event.preventDefault();
      // The exponential makes equal turns cancel out: a `deltaY` of 100 multiplies by about 0.78,
      // and -100 by about 1.28.
      zoom.scaleBy(Math.exp(-event.deltaY / 400));
    };
    // `preventDefault` has an effect only in a listener that isn't passive; without it the page
    // would scroll too.
    element.addEventListener('wheel', turn, { passive: false });
    return () => element.removeEventListener('wheel', turn);
  }, [area, zoom]);

  const pinch = Gesture.Pinch()
    .runOnJS(true)
    .onChange(({ scaleChange }) => zoom.scaleBy(scaleChange));
  const pan = Gesture.Pan()
    .runOnJS(true)
    .averageTouches(true)
    .onChange(({ changeX, changeY }) => zoom.moveBy(changeX, changeY));

  return (
    <View ref={area} style={styles.frame} onLayout={({ nativeEvent }) => zoom.measure(nativeEvent.layout)} testID={testID}>
      <GestureHandlerRootView style={styles.fill}>
        <GestureDetector gesture={Gesture.Simultaneous(pinch, pan)}>
          <View collapsable={false} style={styles.fill}>
            <Animated.View style={[styles.fill, style, { transform: zoom.transform }]}>{children}</Animated.View>
          </View>
        </GestureDetector>
      </GestureHandlerRootView>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  fill: { flex: 1 },
});
