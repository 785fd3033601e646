import { type CrashFrame, record } from '@/platform/crashes';

type Thrown = { message?: string; stack?: string | CrashFrame[]; framesToPop?: unknown } | undefined;
type Handler = (error: Thrown, fatal?: boolean) => void;

/** Records each uncaught error, then leaves it to the toolkit, which decides what the user sees. */
export function recordUncaughtErrors() {
  const toolkit = (globalThis as { ErrorUtils?: { getGlobalHandler(): Handler; setGlobalHandler(handler: Handler): void } }).ErrorUtils;
  if (!toolkit) return;
  const rest = toolkit.getGlobalHandler();
  toolkit.setGlobalHandler((error, fatal) => {
    record(error?.message ?? '', framesOf(error), fatal ?? false);
    rest(error, fatal);
  });
}

/** Records an error that was caught, so that the app can go on. */
export function recordError(thrown: unknown) {
  console.error(thrown);
  record((thrown as Thrown)?.message ?? '', framesOf(thrown as Thrown), false);
}

export function framesOf(error: Thrown): CrashFrame[] {
  if (!error?.stack) return [];
  const frames = typeof error.stack === 'string' ? error.stack.split('\n').flatMap(frame) : error.stack;
  return typeof error.framesToPop === 'number' ? frames.slice(error.framesToPop) : frames;
}

/** "at name (file:1:2)" as Hermes and Chromium write it, or "name@file:1:2" as Safari does. */
function frame(line: string): CrashFrame[] {
  const [, methodName, file, lineNumber, column] =
    line.match(/^\s*at (?:(.*?) \()?(.*?)(?::(\d+))?(?::(\d+))?\)?$/) ?? line.match(/^(.*?)@(.*?):(\d+):(\d+)$/) ?? [];
  if (!file) return [];
  return [{ methodName: methodName || '<unknown>', file, lineNumber: lineNumber ? Number(lineNumber) : null, column: column ? Number(column) : null }];
}
