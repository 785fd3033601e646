/*
 * Prints HTML or a PDF by its address. `expo-print` is loaded before the wait for `lockGate`, so
 * the dialogue follows the gate directly.
 */
import type { PrintOptions } from 'expo-print';
import { lockGate } from './lockGate';

/** The system's print dialogue. */
export const print = {
  html: (html: string): Promise<void> => open({ html }),
  pdf: (address: string): Promise<void> => open({ uri: address }),
};

async function open(printed: PrintOptions) {
  const { printAsync } = await import('expo-print');
  await lockGate.passed();
  return printAsync(printed);
}
