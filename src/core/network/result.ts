import type { BaseException } from '@/core/errors/BaseException';

export type Success<Data> = { success: true; data: Data; error: null };
export type Failure = { success: false; data: null; error: BaseException };

/** How every request ends: none throws. */
export type Result<Data> = Success<Data> | Failure;
