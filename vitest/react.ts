import { configure, getConfig } from '@testing-library/react';
// @ts-expect-error React's queue of work has no types.
import { unstable_LowPriority as afterAllElse, unstable_scheduleCallback as schedule } from 'scheduler';

const { asyncWrapper } = getConfig();

configure({
  // A lazily loaded screen can take over a second in a first run, and a busy machine ten times as long.
  asyncUtilTimeout: 30_000,
  // An element is there a moment before its effects have run: a test that went on at once could press a key that nobody listens for yet.
  asyncWrapper: (look) =>
    asyncWrapper(async () => {
      const found = await look();
      await new Promise((done) => schedule(afterAllElse, done));
      return found;
    }),
});
