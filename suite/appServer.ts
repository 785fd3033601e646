import { request as ask, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { connect } from 'node:net';

const own = /^\/(api|files|web|outside)(\/|$)/;
const localName = /^(localhost|127(\.\d+){3}|\[::1\])(:\d+)?$/;

/** The development server lets only this machine use its debugger, and takes whatever comes through here for this machine's. */
const isFromThisMachine = ({ socket }: IncomingMessage) => /^(::1$|(::ffff:)?127\.)/.test(socket.remoteAddress ?? '');

/** Any other page keeps its origin, for the development server to refuse; so does one whose name was only pointed at this machine. */
const isFromOwnPage = ({ headers: { origin, host = '' } }: IncomingMessage) => origin === `http://${host}` && localName.test(host);

/** Puts the app's development server behind the suite, so that both have one origin. Its websockets (reloading, messages) are piped through. */
export function appServerBehind(server: Server, address: string) {
  const { hostname, port, host } = new URL(address);
  const headersFor = (request: IncomingMessage) => ({ ...request.headers, host, ...(isFromOwnPage(request) && { origin: `http://${host}` }) });

  server.on('upgrade', (request, socket, head) => {
    if (!isFromThisMachine(request)) return void socket.on('error', () => {}).end('HTTP/1.1 403 Forbidden\r\nContent-Length: 0\r\n\r\n');
    const behind = connect(Number(port), hostname, () => {
      const headers = Object.entries(headersFor(request)).flatMap(([name, value]) => [value].flat().map((one) => `${name}: ${one}`));
      behind.write([`GET ${request.url} HTTP/1.1`, ...headers, '', ''].join('\r\n'));
      behind.write(head);
      behind.pipe(socket).pipe(behind);
    });
    behind.on('error', () => socket.destroy());
    socket.on('error', () => behind.destroy());
  });

  return {
    isAsked: (request: IncomingMessage) => !own.test(request.url ?? '/'),
    answer(request: IncomingMessage, response: ServerResponse) {
      if (!isFromThisMachine(request)) return void response.writeHead(403).end('The app is served to this computer only.');
      const behind = ask({ hostname, port, path: request.url, method: request.method, headers: headersFor(request) }, (answer) => {
        response.writeHead(answer.statusCode ?? 502, answer.headers);
        answer.pipe(response);
      });
      behind.on('error', () => {
        if (response.headersSent) response.destroy();
        else response.writeHead(503, { 'content-type': 'text/plain; charset=utf-8', refresh: '2' }).end('The app is still starting …');
      });
      response.on('close', () => behind.destroy());
      request.pipe(behind);
    },
  };
}
