import type { StyleProp, ViewStyle } from 'react-native';

/** In decimal degrees. */
export interface Position {
  latitude: number;
  longitude: number;
}

export interface MapProps {
  /** The map moves there whenever it is handed another one, also of the same values. */
  centre: Position;
  markers: { position: Position; title: string; color: string }[];
  /** `radius` is in metres. */
  circles: { position: Position; radius: number; fill: string; outline: string }[];
  onReady(): void;
  style?: StyleProp<ViewStyle>;
}

export const zoomLevels = { least: 18, most: 20 };
export const plainGround = '#E8EDE9';
