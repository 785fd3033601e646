/*
 * Makes local time differ from UTC by a fixed number of hours, by replacing the local getters and
 * setters of `Date` and its constructor until the test ends.
 */
import { onTestFinished, vi } from 'vitest';

const parts = ['FullYear', 'Month', 'Date', 'Day', 'Hours', 'Minutes', 'Seconds', 'Milliseconds'] as const;

/** Takes the phone to a time zone so many hours ahead of Greenwich, until the test ends. */
export function flyTo(hours: number) {
  const ahead = hours * 3_600_000;
  const spied = parts.flatMap((part) => {
    const read = vi.spyOn(Date.prototype, `get${part}`).mockImplementation(function (this: Date) {
      return new Date(this.getTime() + ahead)[`getUTC${part}`]();
    });
    // `Date` has no `setDay`, so there is nothing to replace.
    if (part === 'Day') return read;
    const write = vi.spyOn(Date.prototype, `set${part}`).mockImplementation(function (this: Date, ...values: number[]) {
      const local = new Date(this.getTime() + ahead);
      (local[`setUTC${part}`] as (...values: number[]) => number)(...values);
      return this.setTime(local.getTime() - ahead);
    });
    return [read, write];
  });
  const { Date: Own } = globalThis;
  // Several arguments are local fields: with 8 hours, `new Date(2026, 0, 1)` is 31 December, 16:00
  // UTC. A single one, or none, goes through unchanged.
  const construct = (_: unknown, given: [number, number]): Date => (given.length > 1 ? new Own(Own.UTC(...given) - ahead) : Reflect.construct(Own, given));
  const there = new Proxy<DateConstructor>(Own, { construct });
  globalThis.Date = there;
  onTestFinished(() => {
    // Real timers have brought their own.
    if (globalThis.Date === there) globalThis.Date = Own;
    for (const spy of spied) spy.mockRestore();
  });
}
