import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { getRequestListener } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { createApi, routedPath } from './api';
import { appServerBehind } from './appServer';
import { fillWithDemo } from './demo/demo';
import { createEngines, type Engines } from './engines/engines';
import type { PlannedAnswer, RequestName } from './engines/failures';
import type { Message } from './engines/outbox';
import { Refusal } from './engines/refusal';
import { seeds } from './reference/seeds';
import { serveFile } from './services/core';
import { services } from './services/services';
import { printPage } from './services/templates';
import { outsideServices } from './web/outside';
import { webPages } from './web/pages';

export interface SuiteOptions {
  /** 0, or none, takes a free one. */
  port?: number;
  /** Folder of the exported browser build. */
  app?: string;
  /** Address of the development server that serves the app. */
  appServer?: string;
  /** See `playLeast`. */
  least?: boolean;
}

let demo: { minute: number; engines: Engines } | undefined;

/** Making the demo takes seven times as long as copying it. Its records are dated back from now, so it is made anew when the clock has moved on. */
function demoOfNow() {
  const minute = Math.floor(Date.now() / 60_000);
  if (demo?.minute !== minute) {
    const engines = createEngines(undefined, seeds);
    fillWithDemo(engines);
    demo = { minute, engines };
  }
  return demo.engines;
}

/** A running copy of the stand-in for the suite's servers: everything in memory, on one port. */
export class Suite {
  /** Hears of every mail and text message that is sent. */
  onMessage?: (message: Message) => void;
  private built?: { engines: Engines; site: Hono };

  constructor(
    private readonly server: Server,
    private readonly options: SuiteOptions,
  ) {}

  /** The demo is made when first needed: a test that never asks for it doesn't pay for it, nor does the reset after the last one. */
  private get current() {
    this.built ??= this.build();
    return this.built;
  }

  private get engines() {
    return this.current.engines;
  }

  get port() {
    return (this.server.address() as AddressInfo).port;
  }

  get url() {
    return `http://localhost:${this.port}`;
  }

  /** Everything kept for the organisations, by collection. */
  get records() {
    return this.engines.records;
  }

  get sessions() {
    return this.engines.sessions;
  }

  get organisations() {
    return this.engines.organisations;
  }

  get files() {
    return this.engines.files;
  }

  get outbox() {
    return this.engines.outbox.messages;
  }

  /** Every request to the API so far, oldest first. */
  get seen() {
    return this.engines.failures.seen;
  }

  /** Those requests of the log that have this name. */
  sent(request: RequestName) {
    return this.engines.failures.sent(request);
  }

  failNext(request: RequestName, answer: PlannedAnswer, times?: number) {
    this.engines.failures.failNext(request, answer, times);
  }

  /** From now on nothing is done but what the real servers have promised. */
  playLeast() {
    this.engines.playsLeast = true;
  }

  holdNext(request: RequestName) {
    return this.engines.failures.holdNext(request);
  }

  releaseHeld() {
    this.built?.engines.failures.releaseAll();
  }

  /** Back to the demo businesses, as if just started. */
  reset() {
    this.releaseHeld();
    this.built = undefined;
  }

  /** Lets answers under way arrive: whoever waits for them may have no place left to report a broken connection. */
  async close() {
    this.releaseHeld();
    const closed = new Promise((done) => this.server.close(done));
    const sweep = setInterval(() => this.server.closeIdleConnections(), 10);
    const limit = setTimeout(() => this.server.closeAllConnections(), 500);
    await closed;
    clearInterval(sweep);
    clearTimeout(limit);
  }

  fetch(request: Request, env: object) {
    return this.current.site.fetch(request, env);
  }

  private build() {
    const engines = createEngines((message) => this.onMessage?.(message), seeds, demoOfNow());
    engines.playsLeast = this.options.least ?? false;
    const site = new Hono({ getPath: routedPath });
    site.use(cors({ origin: '*', exposeHeaders: ['Date'] }));
    site.onError((error, c) => {
      if (error instanceof Refusal) return c.json(error.body, error.status as 400);
      console.error(error);
      return c.json({ status: 500, message: 'Something went wrong on our side.' }, 500);
    });
    site.route('/api', createApi(engines, services));
    site.all('/api/*', (c) => c.json({ status: 404, message: `There is nothing at ${c.req.path}.` }, 404));
    site.get('/files/*', (c) => serveFile(engines.files, c.req.path));
    site.get('/web/print', (c) => c.html(printPage(engines, c.req.query('code') ?? '', c.req.query('tid'))));
    site.route('/web', webPages(engines));
    site.route('/outside', outsideServices(engines));
    if (this.options.app) {
      site.get('/blank', (c) => c.html('<link rel="icon" href="data:,">'));
      // The names of these change with what they hold.
      site.use('/:folder{_expo|assets}/*', async (c, next) => {
        await next();
        c.header('Cache-Control', 'max-age=31536000, immutable');
      });
      site.use(serveStatic({ root: this.options.app }));
      site.get('*', serveStatic({ root: this.options.app, path: 'index.html' }));
    }
    return { engines, site };
  }
}

export async function startSuite(options: SuiteOptions = {}): Promise<Suite> {
  const server = createServer();
  const suite = new Suite(server, options);
  const listener = getRequestListener((request, env) => suite.fetch(request, env), { overrideGlobalObjects: false });
  const app = options.appServer ? appServerBehind(server, options.appServer) : undefined;
  server.on('request', (request, response) => (app?.isAsked(request) ? app.answer(request, response) : listener(request, response)));
  await new Promise<void>((done, fail) => {
    server.once('error', fail);
    server.listen(options.port ?? 0, done);
  });
  return suite;
}
