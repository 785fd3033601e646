import { afterEach, describe, expect, test } from 'vitest';
import { demoPassword, type DemoPersonName, people } from './demo/demo';
import { type Suite, startSuite } from './suite';

const suite = await startSuite();
afterEach(() => suite.reset());

function asking(token = '') {
  return async (request: string, body?: unknown) => {
    const [method, path] = request.split(' ');
    const answer = await fetch(`${suite.url}/api/${path}`, { method, headers: { 'x-access-token': token }, body: body === undefined ? undefined : JSON.stringify(body) });
    return { status: answer.status, data: await answer.json() };
  };
}

async function signIn(name: DemoPersonName) {
  const { data } = await asking()('POST v1/iam/auth/sign-in/web/sign-in', { userName: people[name].email, password: demoPassword });
  return { tokens: data, ask: asking(data.idToken) };
}
