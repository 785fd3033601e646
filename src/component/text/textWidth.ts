/** About what a text takes on one line: the system's letters differ from phone to phone, and Cyrillic ones are wider. */
export const textWidth = (text: string, letterSize: number) => text.length * letterSize * (/[\u0400-\u04ff]/.test(text) ? 0.6 : 0.535);

/** The same of its longest word, which would otherwise be broken. */
export const wordWidth = (text: string, letterSize: number) => Math.max(...text.split(/[\s-]/).map((word) => textWidth(word, letterSize)));
