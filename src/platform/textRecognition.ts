import { recognizeText } from 'expo-mlkit-ocr';
import type { RecognisedText, TextLine } from './textRecognitionTypes';

export type { RecognisedText, TextLine } from './textRecognitionTypes';

export const textRecognition = {
  /** Reads a picture on the device itself. Nothing where it holds no text. */
  async read(uri: string): Promise<RecognisedText | undefined> {
    const { text, blocks } = await recognizeText(uri);
    if (!text.trim()) return;
    return { text, blocks: blocks.map(({ lines }) => ({ lines: lines.map((line) => ({ text: line.text, boundingBox: sidesOf(line.boundingBox) })) })) };
  },
};

/** Android gives an empty record for a line without a box. */
function sidesOf({ x = 0, y = 0, width = 0, height = 0 }): TextLine['boundingBox'] {
  return [x, y, x + width, y + height];
}
