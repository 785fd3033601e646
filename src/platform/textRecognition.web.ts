import { simulatedDevice } from './simulatedDevice';
import type { textRecognition as phone } from './textRecognition';
import type { RecognisedText } from './textRecognitionTypes';

export type { RecognisedText, TextLine } from './textRecognitionTypes';

/** Browsers have no recogniser: the simulated device's next scan is the text of the picture. */
export const textRecognition: typeof phone = {
  async read() {
    const scan = simulatedDevice().scans?.shift();
    if (!scan) return;
    const blocks = blocksIn(scan);
    return blocks ? { text: blocks.flatMap(({ lines }) => lines.map(({ text }) => text)).join('\n'), blocks } : { text: scan };
  },
};

function blocksIn(scan: string): RecognisedText['blocks'] {
  try {
    return JSON.parse(scan).blocks;
  } catch {
    return undefined;
  }
}
