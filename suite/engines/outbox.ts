/** What the suite would send by mail or as a text message. */
export interface Message {
  to: string;
  subject: string;
  code: string;
}

/** Every code that a person has to type is this one, so that nobody needs a mailbox to try the app. */
export const anyCode = '123456';

/** Typed in place of a code, it is answered as one that has run out. */
export const expiredCode = '000000';

export class Outbox {
  readonly messages: Message[] = [];

  constructor(private readonly onMessage?: (message: Message) => void) {}

  sendCode(to: string, subject: string) {
    const message = { to, subject, code: anyCode };
    this.messages.push(message);
    this.onMessage?.(message);
  }

  /** Good only for whom a code was sent to. */
  checkCode(to: string, code: unknown): 'good' | 'expired' | 'wrong' {
    if (code === expiredCode) return 'expired';
    return code === anyCode && this.messages.some((message) => message.to === to) ? 'good' : 'wrong';
  }
}
