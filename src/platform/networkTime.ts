import { timeOf } from './networkAnswer';

/** The time that others have too, in milliseconds: codes must be right on a phone whose clock is wrong. Never fails. */
export const networkTime = { now: timeOf };
