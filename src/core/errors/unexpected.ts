import { type Failure, failed, type Result } from '@/core/network/result';
import { recordError } from '@/core/start/uncaughtErrors';
import { BaseException, getFallbackErrorMessageByCode } from './BaseException';

/** Records what was thrown, and gives the failure that the user is told in its place. */
export function unexpected(thrown: unknown): Failure {
  if (thrown instanceof BaseException) return failed(thrown);
  recordError(thrown);
  return failed(getFallbackErrorMessageByCode(-1));
}

/** Runs a request whose own code may throw, say over an answer of another shape. */
export async function attempt<Data>(request: () => Promise<Result<Data>>): Promise<Result<Data>> {
  try {
    return await request();
  } catch (thrown) {
    return unexpected(thrown);
  }
}
