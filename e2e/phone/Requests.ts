/*
 * Sends the played app's HTTP calls to one server and returns the answers as the app expects them.
 * A call enters through `networking`, which reports back by events, or through `fetch`, which
 * hands back the response itself. Both go through `ask`, where the address is exchanged, and stay
 * in `underWay` until they settle. `Phone.rest` watches that set to learn whether the app still
 * waits for an answer.
 */
import { builtFor } from '../../scripts/phoneBundle.mjs';

type Part = { fieldName: string; string?: string; uri?: string; name?: string; type?: string };
type Body = { string?: string; base64?: string; formData?: Part[] };
type Emit = (event: string, answer: unknown[]) => void;

/** Carries a phone's requests to the stand-in. */
export class Requests {
  readonly underWay = new Set<Promise<unknown>>();
  private lastId = 0;

  constructor(
    private readonly server: string,
    private readonly emit: Emit,
  ) {}

  follow<Answer>(work: Promise<Answer>) {
    // Runs on failure as well as success; otherwise a failed request would stay in the set and
    // `Phone.rest` would go on waiting for it. The caller gets `work` itself, so a rejection still
    // reaches it.
    const end = () => void this.underWay.delete(work);
    this.underWay.add(work);
    work.then(end, end);
    return work;
  }

  fetch(address: string, request: RequestInit) {
    return this.follow(this.ask(address, request));
  }

  /** Each time on a connection of its own: the stand-in closes those that a busy machine has left idle. */
  private ask(address: string, request: RequestInit) {
    const headers = new Headers(request.headers);
    headers.set('Connection', 'close');
    return fetch(address.replace(builtFor, this.server), { ...request, headers });
  }

  /** Each system hands its requests over in another way. */
  readonly networking = {
    android: {
      sendRequest: (method: string, url: string, id: number, headers: [string, string][], data: Body, responseType: string) =>
        void this.follow(this.send(id, { method, url, headers, data, responseType })),
    },
    ios: {
      sendRequest: (
        request: { method: string; url: string; headers: Record<string, string>; data: Body; responseType: string },
        tellId: (id: number) => void,
      ) => {
        // Here the number is made on this side, while Android's app brings its own. The app learns
        // it before the request starts, because each event names its request by it.
        const id = ++this.lastId;
        tellId(id);
        void this.follow(this.send(id, { ...request, headers: Object.entries(request.headers) }));
      },
    },
  };

  private async send(
    id: number,
    { method, url, headers, data, responseType }: { method: string; url: string; headers: [string, string][]; data: Body; responseType: string },
  ) {
    const emit = (event: string, ...answer: unknown[]) => this.emit(event, [id, ...answer]);
    try {
      const answer = await this.ask(url, { method, headers: data.formData ? withoutType(headers) : headers, body: bodyOf(data) });
      // The body is read in full before the first event, so a connection that breaks midway gives
      // just the completion with an error. A status such as 404 throws nothing and takes the
      // normal path.
      const content = responseType === 'text' ? await answer.text() : Buffer.from(await answer.arrayBuffer()).toString('base64');
      emit('didReceiveNetworkResponse', answer.status, Object.fromEntries(answer.headers), url);
      emit('didReceiveNetworkData', content);
      emit('didCompleteNetworkResponse', null, false);
    } catch (error) {
      emit('didCompleteNetworkResponse', String(error), false);
    }
  }
}

/**
 * `fetch` writes a form's content type itself, with the boundary between the parts. A type set by
 * the app would lack that boundary.
 */
const withoutType = (headers: [string, string][]) => headers.filter(([name]) => name.toLowerCase() !== 'content-type');

function bodyOf({ string, base64, formData }: Body) {
  if (!formData) return base64 === undefined ? string : Buffer.from(base64, 'base64');
  const form = new FormData();
  for (const { fieldName, string: text, uri, name, type } of formData) {
    // A part with a `uri` becomes a file whose content is the text of that uri.
    if (uri === undefined) form.append(fieldName, text ?? '');
    else form.append(fieldName, new Blob([uri], { type }), name);
  }
  return form;
}
