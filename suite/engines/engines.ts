import { Failures } from './failures';
import { Files } from './files';
import { Organisations } from './organisations';
import { type Message, Outbox } from './outbox';
import { Sessions } from './session';
import { Store } from './store';

/** Data and rules behind the services. */
export interface Engines {
  records: Store;
  sessions: Sessions;
  organisations: Organisations;
  files: Files;
  outbox: Outbox;
  failures: Failures;
}

export function createEngines(onMessage?: (message: Message) => void): Engines {
  const records = new Store();
  return {
    records,
    sessions: new Sessions(records),
    organisations: new Organisations(records),
    files: new Files(),
    outbox: new Outbox(onMessage),
    failures: new Failures(),
  };
}
