import { expect } from '@playwright/test';
import type { Guide } from '../guide/Guide';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';
import { selling } from './selling';
import { expectNoFaults } from './steps';

const moment = /\d{4}-\d\d-\d\dT[\d:.]+(Z|[+-][\d:]+)?|\b\d{13}\b/g;
/** How many rows a list draws ahead, and so how many pictures it fetches, depends on the height of the letters. */
const pictureOfRow = /^v1\/attachment\/.*entityName=PRODUCT/;

/** The same holds for how many pages it has loaded, which it later brings up to date together. */
const pageOfList = /limit=\d+&page=\d+/;

/** Each different request of the sale. Requests that run side by side arrive in any order, and the clock goes on between two walks. */
async function requestsIn(guide: Guide, language: string) {
  const visit = await guide.walk(selling(signedIn().language(language)));
  expectNoFaults(visit);
  const requests = visit.demo.suite.seen
    .filter(({ path }) => !pictureOfRow.test(path))
    .map(({ method, path, body }) => `${method} ${path} ${JSON.stringify(body)}`.replace(moment, 'a moment').replace(pageOfList, 'a page'));
  return [...new Set(requests)].sort();
}

test('a sale in Hindi and in German sends the same requests as in English', async ({ guide }) => {
  const english = await requestsIn(guide, 'en');
  expect(english.filter((request) => request.startsWith('POST v1/notes/credit'))).not.toEqual([]);
  for (const language of ['hi', 'de']) expect(await requestsIn(guide, language), language).toEqual(english);
});
