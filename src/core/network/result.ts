import type { BaseException } from '@/core/errors/BaseException';

export type Success<Data> = { success: true; data: Data; error: null };
export type Failure = { success: false; data: null; error: BaseException };

/** How every request ends: none throws. */
export type Result<Data> = Success<Data> | Failure;

/** A success that no single request has brought. */
export const answered = <Data>(data: Data): Result<Data> => ({ success: true, data, error: null });
