import { Failures } from './failures';
import { Files } from './files';
import { type Organisation, Organisations } from './organisations';
import { type Message, Outbox } from './outbox';
import { Sessions } from './session';
import { type Row, Store } from './store';

/** Data and rules behind the services. */
export interface Engines {
  records: Store;
  sessions: Sessions;
  organisations: Organisations;
  files: Files;
  outbox: Outbox;
  failures: Failures;
  /** Nothing is done but what the real servers have promised. */
  playsLeast: boolean;
}

/** Gives an organisation what it starts with, when its books are opened. */
export type Seed = (engines: Engines, organisation: Row<Organisation>) => void;

/** Empty, or with a copy of the records and files of `model`. */
export function createEngines(onMessage?: (message: Message) => void, seeds: Seed[] = [], model?: Engines): Engines {
  const records = model?.records.copy() ?? new Store();
  const engines: Engines = {
    records,
    sessions: new Sessions(records),
    organisations: new Organisations(records, (organisation) => {
      for (const seed of seeds) seed(engines, organisation);
    }),
    files: model?.files.copy() ?? new Files(),
    outbox: new Outbox(onMessage),
    failures: new Failures(),
    playsLeast: false,
  };
  return engines;
}
