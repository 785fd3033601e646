import { type DemoPersonName, people } from '../../suite/demo/demo';
import type { Fields } from '../../suite/engines/store';
import type { Suite } from '../../suite/suite';

/** The stand-in as the signed-in person has it. Its members can be taken apart: `({ first }) => …`. */
export type Demo = ReturnType<typeof demoOf>;

export function demoOf(suite: Suite, name?: DemoPersonName) {
  const person = name && suite.sessions.called(people[name].email);
  const tokens = person && suite.sessions.open(person);
  const tenantId = suite.sessions.holderOf(tokens?.idToken)?.tenantId ?? -1;
  const collection = (kind: string) => suite.records.collection(kind, tenantId);

  /** The newest record of a collection, or the newest that has these values, as the stand-in keeps it. */
  const first = <Found = Fields>(kind: string, values: Fields = {}) => {
    const found = collection(kind).rows.find((row) => Object.entries(values).every(([field, value]) => row[field] === value));
    if (!found) throw new Error(`The stand-in has no "${kind}" with ${JSON.stringify(values)} for ${name}.`);
    return found as Found;
  };

  /** Adds copies of the newest record of a collection, each with an id and a code of its own. */
  const multiply = (kind: string, count: number, change: (index: number) => object = () => ({})) => {
    const { code: _code, ...model } = first<Fields>(kind);
    for (let index = 0; index < count; index++) collection(kind).add({ ...structuredClone(model), ...change(index) });
  };

  /** What the API answers to "v1/users/tenants", or to "POST v1/…" with a body. It works while the app's requests fail. */
  const ask = async <Answer = Fields>(request: string, body?: unknown) => {
    const [, method = 'GET', path] = request.match(/^(?:([A-Z]+) )?(.*)$/) ?? [];
    const headers = { 'x-access-token': tokens?.idToken ?? '', 'Content-Type': 'application/json' };
    const answer = await fetch(`${suite.url}/api/${path}`, { method, headers, body: JSON.stringify(body) });
    if (!answer.ok) throw new Error(`${request}: ${answer.status} ${await answer.text()}`);
    return (await answer.json()) as Answer;
  };

  /** Moves the organisation to another country, and signs in anew: it is the token that names the tax rules. */
  const moveTo = (country: string, settings: Fields = {}) => {
    suite.organisations.update(tenantId, { country, ...settings });
    if (person && tokens) Object.assign(tokens, suite.sessions.open(person, tenantId));
  };

  return { suite, records: suite.records, tenantId, tokens, first, multiply, ask, moveTo };
}
