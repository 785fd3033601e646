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

/** The value, or the refusal that there is none. The app looks for the code in the body, not at the status. */
export function found<Value>(value: Value | undefined, message = 'This record does not exist.'): Value {
  if (value === undefined) throw new Refusal(404, message, { code: 404 });
  return value;
}
