import { type BaseException, isMissing, isRefusal } from '@/core/errors/BaseException';

export type Success<Data> = { success: true; data: Data; error: null };
export type Failure = { success: false; data: null; error: BaseException };

/** How every request ends: none throws. */
export type Result<Data> = Success<Data> | Failure;

/** What the app answers itself, in place of a single request. */
export const answered = <Data>(data: Data): Success<Data> => ({ success: true, data, error: null });

export const failed = (error: BaseException): Failure => ({ success: false, data: null, error });

/** The answer in another form. */
export const mapped = <Data, Form>(answer: Result<Data>, form: (data: Data) => Form): Result<Form> => (answer.success ? answered(form(answer.data)) : answer);

/** A server that refuses, or answers without it, has none of it for this user. Any other failure tells nothing, and stays one. */
export const noneIfRefused = <Data, None>(answer: Result<Data>, none: None): Result<Data | None> =>
  !answer.success && isRefusal(answer.error) ? answered(none) : answer;

/** For what is answered with 404 where there is none. Any other refusal stays one. */
export const noneIfMissing = <Data, None>(answer: Result<Data>, none: None): Result<Data | None> =>
  !answer.success && isMissing(answer.error) ? answered(none) : answer;

/** What one of several ways finds, tried in their order. Nothing where none of them finds it, or the server refuses. */
export async function firstFound<Way, Found>(ways: Way[], find: (way: Way) => Promise<Result<Found | undefined>>): Promise<Result<Found | undefined>> {
  for (const way of ways) {
    const found = noneIfRefused(await find(way), undefined);
    if (!found.success || found.data) return found;
  }
  return answered(undefined);
}
