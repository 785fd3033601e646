/*
 * Plays receipt printers from the simulated device: `connect` remembers the one that `print` hands
 * its picture to, until `close` forgets it.
 */
import type { receiptPrinters as phone } from './receiptPrinters';
import { simulatedDevice } from './simulatedDevice';

const known = () => simulatedDevice().receiptPrinters ?? [];

let connected: ReturnType<typeof known>[number] | undefined;

export const receiptPrinters: typeof phone = {
  // The name doubles as the address, which is why `connect` compares the two.
  list: async (wanted) => known().flatMap(({ kind, name }) => (kind === wanted ? { kind, name, address: name } : [])),
  async connect({ kind, address }) {
    // A failed attempt also drops the printer connected before.
    connected = known().find((printer) => printer.kind === kind && printer.name === address);
    if (!connected) throw new Error('The printer does not answer.');
  },
  async print(png, size) {
    if (!connected) throw new Error('No printer is connected.');
    connected.print(png, size);
  },
  async close() {
    connected = undefined;
  },
};
