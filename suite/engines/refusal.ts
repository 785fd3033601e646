/** What a server answers in place of what it was asked for. Thrown by engines and services alike. */
export class Refusal extends Error {
  readonly body: object;

  constructor(
    readonly status: number,
    message: string,
    more: object = {},
  ) {
    super(message);
    this.body = { status, message, ...more };
  }
}
