import { Blob } from 'node:buffer';
import { URL as NodeURL } from 'node:url';

// jsdom neither keeps object URLs nor decodes pictures. In tests a picture is a text with its size, "640x480", and its
// file grows with size and quality as a JPEG does.

Object.assign(URL, { createObjectURL: NodeURL.createObjectURL, revokeObjectURL: NodeURL.revokeObjectURL });

globalThis.createImageBitmap = (async (picture: Blob) => {
  const [width = 1, height = 1] =
    (await picture.text())
      .match(/^\d+x\d+/)?.[0]
      .split('x')
      .map(Number) ?? [];
  return { width, height };
}) as never;

globalThis.OffscreenCanvas = class {
  constructor(
    private readonly width: number,
    private readonly height: number,
  ) {}
  getContext() {
    return null;
  }
  async convertToBlob({ type, quality }: { type: string; quality: number }) {
    const size = `${this.width}x${this.height}`;
    return new Blob([size.padEnd((this.width * this.height * quality) / 5)], { type });
  }
} as never;
