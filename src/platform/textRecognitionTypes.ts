export interface TextLine {
  text: string;
  /** In pixels of the picture. */
  boundingBox: [left: number, top: number, right: number, bottom: number];
}

export interface RecognisedText {
  /** All lines, with line feeds between them. */
  text: string;
  /** In reading order. */
  blocks?: { lines: TextLine[] }[];
}
