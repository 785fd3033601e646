/*
 * Finds printers over Bluetooth Low Energy, connects to one and sends it bytes. `connect` leaves
 * in `target` what `write` needs, so it has to succeed first, and `close` clears it. Here only
 * `list` starts the manager, so it belongs before `connect`.
 */
import manager, { BleState } from 'react-native-ble-manager';
import type { PrinterLine } from './receiptPrinterTypes';

const scanSeconds = 3;
const connectSeconds = 10;

const wait = (seconds: number) => new Promise((done) => setTimeout(done, seconds * 1000));

let target: { address: string; service: string; characteristic: string; answers: boolean } | undefined;

/** For iPhones, which let apps speak Bluetooth Low Energy only. */
export const lowEnergyLine: PrinterLine = {
  async list() {
    if (!(await manager.isStarted())) {
      await manager.start({ showAlert: false });
      // The system tells its state a moment later.
      await wait(0.5);
    }
    if ((await manager.checkState()) !== BleState.On) throw new Error('Switch Bluetooth on, and allow the app to use it.');
    // The promise resolves when the search begins, not when it ends, hence the wait of the same
    // length before the finds are read.
    await manager.scan({ seconds: scanSeconds });
    await wait(scanSeconds);
    return (await manager.getDiscoveredPeripherals()).flatMap(({ id, name }) => (name ? { name, address: id } : []));
  },
  async connect(_, address) {
    await lowEnergyLine.close();
    // iOS itself would wait for ever.
    if (!(await Promise.race([manager.connect(address).then(() => true), wait(connectSeconds)]))) {
      // `wait` resolves with undefined, so after ten seconds the race is falsy. The attempt itself
      // would still go on, and is called off here.
      await manager.disconnect(address);
      throw new Error('The printer does not answer.');
    }
    const { characteristics = [] } = await manager.retrieveServices(address);
    const writing = (way: string) => characteristics.find(({ properties }) => Object.values(properties).includes(way as never));
    const answering = writing('Write');
    // A characteristic that confirms each write is preferred; `answers` remembers which kind it
    // was, since `write` must call the matching method.
    const found = answering ?? writing('WriteWithoutResponse');
    if (!found) throw new Error('This device is no printer.');
    target = { address, service: found.service, characteristic: found.characteristic, answers: !!answering };
  },
  async write(bytes) {
    if (!target) throw new Error('No printer is connected.');
    const { address, service, characteristic, answers } = target;
    const chunk = await manager.getMaximumWriteValueLengthForWithoutResponse(address);
    await manager[answers ? 'write' : 'writeWithoutResponse'](address, service, characteristic, Array.from(bytes), chunk);
  },
  async close() {
    const address = target?.address;
    // Cleared before the disconnecting is awaited, so that a `write` in the meantime fails at
    // once. A failure to disconnect is ignored: `connect` comes through here too and must be able
    // to go on.
    target = undefined;
    if (address) await manager.disconnect(address).catch(() => {});
  },
};
