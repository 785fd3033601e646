declare module 'upng-js' {
  interface Png {
    width: number;
    height: number;
  }
  export function decode(file: ArrayBuffer): Png;
  /** One buffer for each frame. */
  export function toRGBA8(png: Png): [ArrayBuffer];
}
