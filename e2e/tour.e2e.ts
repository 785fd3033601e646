/*
 * Turns the lines found under e2e/tour into tests. A way is first walked with good answers, and
 * the steps that take reports are gathered in asking if they are the line's own. Those steps are
 * then repeated once for each trouble, so a way without such steps gets the good walk alone.
 */
import { inspectGood, inspectTroubled, troubles } from './guide/inspect';
import { linesIn } from './guide/lines';
import { test } from './guide/test';
import type { Visit } from './guide/Visit';
import type { Step } from './guide/way';

test.use({ trace: 'off' });

test.afterEach(async ({ guide }, info) => {
  if (info.status === 'passed') return;
  const path = info.outputPath('screen.png');
  await guide.page.screenshot({ path });
  info.attachments.push({ name: 'screen', contentType: 'image/png', path });
});

// FEATURES is parted at spaces, and filter(Boolean) drops the empty names that doubled spaces
// leave. When it is unset, undefined is passed and not an empty list.
for (const { file, name, way, own } of linesIn('e2e/tour', process.env.FEATURES?.split(' ').filter(Boolean))) {
  test(`${file}: ${name}`, async ({ guide }) => {
    const [size = 'phone'] = way.setting.sizes;
    const asking: Step[] = [];

    await test.step('good answers', async () => {
      const visit = await guide.prepare(way, size);
      const passed = new Set<string>();
      for (const step of way.steps) {
        // Routes are noted before a step is taken, so the last step's own screen isn't among them.
        // If the top route at the end is missing here, that step opened a screen; a sheet over a
        // known screen leaves hasOpened false.
        for (const key of await visit.shownRoutes()) passed.add(key);
        if ((await visit.take(step)) && own.includes(step)) asking.push(step);
      }
      const hasOpened = !passed.has((await visit.shownRoutes()).at(-1) ?? '');
      await inspectGood(visit, hasOpened ? way.steps.at(-1) : undefined);
    });

    for (const failing of asking) {
      let ready: Visit | undefined;
      for (const [called, trouble] of Object.entries(troubles)) {
        await test.step(`${called} at "${failing.name}"`, async () => {
          // A visit kept from the trouble before is used again; otherwise the way is walked anew
          // up to the failing step.
          const visit = ready ?? (await guide.walk(way, size, failing));
          const before = await visit.shownRoutes();
          await visit.cause(trouble);
          await visit.take(failing);
          await inspectTroubled(visit);
          // A screen that got no answer has left nothing behind: where back has undone its opening, the app needn't start anew.
          const unanswered = trouble === 'offline' || trouble.status !== 200;
          ready = unanswered && failing.name.startsWith('open ') && String(await visit.shownRoutes()) === String(before) ? visit : undefined;
        });
      }
    }
  });
}
