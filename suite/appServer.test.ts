/*
 * Tests the way through the suite to a development server, played here by a small HTTP server that
 * notes the headers of whatever reaches it. Both tests share that record, and each request made
 * with ask empties it first, so what it holds belongs to the latest request.
 */
import { once } from 'node:events';
import { createServer, type IncomingHttpHeaders, request } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Suite, startSuite } from './suite';

const arrived: IncomingHttpHeaders[] = [];
const behind = createServer(({ headers }, response) => response.end(String(arrived.push(headers))));
// An ordinary 200 instead of a switch of protocols makes the client emit "response" for a
// websocket as well, so ask can await both kinds alike. The length of 1 fits because ask has
// emptied the record and the count is one digit.
behind.on('upgrade', ({ headers }, socket) => socket.end(`HTTP/1.1 200 OK\r\nContent-Length: 1\r\n\r\n${arrived.push(headers)}`));
let suite: Suite;
let trusted: string;

beforeAll(async () => {
  // Port 0 lets the system choose, so the address is known only once the server listens.
  await once(behind.listen(0), 'listening');
  trusted = `http://localhost:${(behind.address() as AddressInfo).port}`;
  suite = await startSuite({ appServer: trusted });
});
afterAll(() => Promise.all([suite.close(), behind.close()]));

const kinds = { 'a request': {}, 'a websocket': { connection: 'Upgrade', upgrade: 'websocket' } };

async function ask(headers: object, path = '/inspector/debug') {
  arrived.length = 0;
  // Without an agent every request opens its own connection, which the "connection" listener of
  // the neighbour's test relies on.
  const [answer] = await once(request({ port: suite.port, path, headers: { ...headers }, agent: false }).end(), 'response');
  answer.resume();
  return answer.statusCode;
}

test.each(Object.entries(kinds))("only the app's own page gets the origin that the development server trusts: %s", async (_, kind) => {
  const originBehind = async (host: string, origin: string) => (await ask({ ...kind, host, origin })) && arrived[0]?.origin;
  expect(await originBehind('localhost:8080', 'http://localhost:8080')).toBe(trusted);
  expect(await originBehind('localhost:8080', 'https://evil.example')).toBe('https://evil.example');
  expect(await originBehind('localhost:8080', 'http://localhost:3000')).toBe('http://localhost:3000');
  // A stranger's name that has been pointed at this machine.
  expect(await originBehind('evil.example:8080', 'http://evil.example:8080')).toBe('http://evil.example:8080');
});

test('a neighbour on the network reaches the API, but not the development server', async () => {
  const { server } = suite as unknown as { server: typeof behind };
  const fromNeighbour = (socket: object) => Object.defineProperty(socket, 'remoteAddress', { value: '::ffff:192.168.1.20' });
  // Put before the server's own listener, so that the address is changed before any request is
  // read from the socket.
  server.prependListener('connection', fromNeighbour);
  for (const kind of Object.values(kinds)) expect([await ask(kind), arrived]).toEqual([403, []]);
  // The 401 comes from the API's token check, which shows that the request got past the 403.
  expect(await ask({}, '/api/v1/users/roles')).toBe(401);
  server.off('connection', fromNeighbour);
});
