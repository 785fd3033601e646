import { inspectGood, inspectTroubled, troubles } from './guide/inspect';
import { linesIn } from './guide/lines';
import { test } from './guide/test';
import type { Step } from './guide/way';

test.use({ trace: 'off' });
test.describe.configure({ timeout: 240_000 });

test.afterEach(async ({ guide }, info) => {
  if (info.status === 'passed') return;
  const path = info.outputPath('screen.png');
  await guide.page.screenshot({ path });
  info.attachments.push({ name: 'screen', contentType: 'image/png', path });
});

for (const { file, name, way, own } of linesIn('e2e/tour', process.env.FEATURES?.split(' ').filter(Boolean))) {
  test(`${file}: ${name}`, async ({ guide }) => {
    const [size = 'phone'] = way.setting.sizes;
    const asking: Step[] = [];

    await test.step('good answers', async () => {
      const visit = await guide.prepare(way, size);
      for (const step of way.steps) if ((await visit.take(step)) && own.includes(step)) asking.push(step);
      await inspectGood(visit);
    });

    for (const failing of asking) {
      for (const [called, trouble] of Object.entries(troubles)) {
        await test.step(`${called} at "${failing.name}"`, async () => {
          await inspectTroubled(await guide.walkInto(trouble, failing, way, size));
        });
      }
    }
  });
}
