// Walks the tour's lines for phones through the bundles of Android and of the iPhone.
import { fork } from 'node:child_process';
import { parseArgs } from 'node:util';
import { startSuite } from '../../suite/suite';
import { linesOn } from './linesOn';
import { bundleOf, type System } from './phone';
import { walk } from './walk';

/**
 * Positional arguments name the features to walk. `--only` is a pattern for the names of lines;
 * left empty, it matches each of them.
 */
const { values: options, positionals: features } = parseArgs({
  allowPositionals: true,
  options: { only: { type: 'string', default: '' }, system: { type: 'string' }, processes: { type: 'string', default: '4' } },
});
const systems = (options.system ? [options.system] : ['android', 'ios']) as System[];
/**
 * Parent and child work this list out for themselves from the same arguments, and pass each other
 * just an index into it. Its order must therefore not differ between processes.
 */
const linesOf = (system: System) => linesOn(system, features).filter(({ name }) => new RegExp(options.only, 'i').test(name));

/** Each process takes the next line as soon as it is done with one. */
async function share() {
  const jobs = systems.flatMap((system) => linesOf(system).map((_, index) => ({ system, index }))).values();
  const started = Date.now();
  const count = { passed: 0, failed: 0 };
  const work = () =>
    new Promise<void>((done) => {
      // The child runs this same module with the same arguments, so that its lists match the
      // parent's. WALKER leads it into serve() instead of share().
      const process = fork(__filename, globalThis.process.argv.slice(2), { env: { ...globalThis.process.env, WALKER: '1' } });
      let under: { system: System; index: number } | undefined;
      const next = () => {
        // Stays set while a line is being walked, and turns undefined when none is left, so that
        // the kill below is not counted as a failure.
        under = jobs.next().value;
        if (under) process.send(under);
        else process.kill();
      };
      process.on('message', ({ title, faults }: { title?: string; faults: string[] }) => {
        // A child's first message has no title: it asks for work and counts as no line.
        if (title) count[faults.length ? 'failed' : 'passed']++;
        if (faults.length) console.log(`${title}\n${faults.map((fault) => fault.replace(/^/gm, '    ')).join('\n')}`);
        next();
      });
      // A child that ends in the middle of a line sends no answer, so that line is counted as
      // failed here. done() is called either way, or the wait for all processes would not end.
      process.on('exit', () => {
        if (under) count.failed++;
        if (under) console.log(`${under.system}: ${linesOf(under.system)[under.index]?.name} ended its process`);
        done();
      });
    });
  await Promise.all(Array.from({ length: Number(options.processes) }, work));
  console.log(`${count.passed} passed, ${count.failed} failed, in ${Math.round((Date.now() - started) / 1000)} s`);
  // A run in which nothing passed fails too, so a filter that matches no line doesn't look like a
  // success.
  process.exit(count.failed || !count.passed ? 1 : 0);
}

async function serve() {
  const suite = await startSuite();
  const bundles = {} as Record<System, ReturnType<typeof bundleOf>>;
  process.on('message', async ({ system, index }: { system: System; index: number }) => {
    const line = linesOf(system)[index];
    if (!line) return;
    bundles[system] ??= bundleOf(system);
    const faults = await walk(line.way, suite, { system, bundle: bundles[system] });
    process.send?.({ title: `${system}: ${line.file}: ${line.name}`, faults });
  });
  // Sent after the listener is in place, as the parent answers with the first line.
  process.send?.({ faults: [] });
}

void (process.env.WALKER ? serve() : share());
