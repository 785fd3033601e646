import { analytics } from './analytics';

export interface CrashFrame {
  methodName: string;
  file: string;
  lineNumber: number | null;
  column: number | null;
}

/** The analytics service drops longer texts whole. */
const longest = 100;

/** Reports an uncaught error to where the maintainers look, with the place it came from. */
export function record(message: string, frames: CrashFrame[], fatal: boolean): void {
  const [top] = frames;
  const place = top ? `${top.methodName} ${top.file.split('/').pop()}:${top.lineNumber}:${top.column}` : '';
  analytics.log('uncaught_error', { message: message.slice(0, longest), place: place.slice(0, longest), fatal: fatal ? '1' : '0' });
}
