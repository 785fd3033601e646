import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Picture } from './pictureSizes';

export interface CameraHandle {
  /** Takes a photo, of a quality from 0 to 1; the best without one. */
  capture(quality?: number): Promise<Picture>;
  /** A small PNG of what the camera sees, as Base64, taken without a sound. Nothing while the camera starts, and in browsers. */
  glance(longestSide: number): Promise<string | undefined>;
}

export interface CameraProps {
  /** Makes the camera read codes of all kinds. One that stays in view is reported again and again. */
  onCode?(text: string): void;
  facing?: 'back' | 'front';
  flash?: 'off' | 'on' | 'auto';
  /** Keeps the light on. */
  torch?: boolean;
  /** The view doesn't blink when a picture is taken. */
  steady?: boolean;
  /** Holds the picture still and reads nothing. */
  paused?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<CameraHandle>;
}
