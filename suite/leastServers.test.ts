/*
 * Checks the table of promises against the routes of the api, and then the behaviour of a running
 * suite before and after `playLeast`.
 */
import { expect, test } from 'vitest';
import { createApi } from './api';
import { people } from './demo/demo';
import { createEngines } from './engines/engines';
import { namedRequests } from './leastServers';
import { services } from './services/services';
import { useSuite } from './testing';

const { suite } = useSuite();

test('it names only requests that the stand-in answers', () => {
  // Patterns in braces are cut from the paths, as `namedRequests` writes them without.
  const answered = createApi(createEngines(), services).routes.map(({ method, path }) => `${method} ${path.replace(/\{[^/]*\}/g, '')}`);
  // Comparing with an empty list makes a failure show the names that have no route.
  expect(namedRequests.filter((request) => !answered.includes(request))).toEqual([]);
});

test('once it plays the least servers, it does nothing that was not promised', async () => {
  const token = suite.sessions.open(suite.sessions.called(people.india.email)).idToken;
  const ask = async (request: string, body?: object) => {
    const [method, path] = request.split(' ');
    const answer = await fetch(`${suite.url}/api/v1/${path}`, { method, headers: { 'x-access-token': token }, body: JSON.stringify(body) });
    return { status: answer.status, data: await answer.json() };
  };
  const draft = { cells: { documentType: 'BILL', mine: 1 } };
  const found = async (path: string) => (await ask(`GET ${path}`)).data.content.length;

  // Asked before `playLeast`, while the condition on the code still works. Afterwards the same
  // request ignores it, and its limit of 12 is cut to 10.
  expect(await found('notes/credit?limit=12&query=code=CN-0000014')).toBe(1);
  suite.playLeast();
  expect(await found('notes/credit?limit=12&query=code=CN-0000014')).toBe(10);
  // This condition is promised for journals, so it still narrows the list.
  expect(await found('journal?query=jeCode~JE-00020')).toBe(1);
  expect(await ask('GET expenses/1')).toMatchObject({ status: 405 });
  expect(await ask('POST crm/core/table/DRAFT/paged-record?pageNo=2', {})).toMatchObject({ status: 404 });
  // `mine` is neither a column of the table nor a named draft cell, so it is dropped.
  expect((await ask('POST crm/core/table/DRAFT/record', draft)).data.cells).toEqual({ documentType: 'BILL' });
});
