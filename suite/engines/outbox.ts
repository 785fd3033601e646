import { Refusal } from './refusal';

/** What the suite would send by mail or as a text message. */
export interface Message {
  to: string;
  text: string;
  code?: string;
}

/** Every code is this one, so that nobody needs a mailbox to try the app. */
export const anyCode = '123456';

/** Typed in place of a code, it is refused as one that has run out. */
const expiredCode = '000000';

const minute = 60 * 1000;
const mostPerMinute = 5;

export class Outbox {
  readonly messages: Message[] = [];
  private readonly codes = new Map<string, number[]>();

  constructor(private readonly onMessage?: (message: Message) => void) {}

  send(message: Message) {
    this.messages.push(message);
    this.onMessage?.(message);
  }

  /** The answer stands for this sending: with a newer code, it is out of date. */
  sendCode(to: string, text: string): string {
    const sent = this.codes.get(to) ?? [];
    if (sent.filter((time) => time > Date.now() - minute).length >= mostPerMinute) throw new Refusal(429, 'Too many codes were asked for.');
    this.codes.set(to, [...sent, Date.now()]);
    this.send({ to, text, code: anyCode });
    return this.sendingTo(to);
  }

  sendingTo(to: string) {
    return `sending-${this.codes.get(to)?.length ?? 0}-to-${to}`;
  }

  /** A code is good once, and only for whom it was sent to. */
  spendCode(to: string, code: unknown) {
    if (code === expiredCode) throw new Refusal(400, 'This code has expired. Please ask for a new one.');
    if (code !== anyCode || !this.codes.delete(to)) throw new Refusal(400, 'This code is not correct.');
  }
}
