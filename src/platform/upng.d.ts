declare module 'upng-js' {
  interface Png {
    width: number;
    height: number;
  }
  export function decode(file: ArrayBuffer): Png;
  /** One buffer for each frame. */
  export function toRGBA8(png: Png): [ArrayBuffer];
  /** With all their colours where `colours` is 0. */
  export function encode(frames: ArrayBuffer[], width: number, height: number, colours: number): ArrayBuffer;
}
