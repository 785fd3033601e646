// All that needs gesture-handler or reanimated leaves through this file, and this file is only ever reached by `import()`.
// A second way in would put both libraries, more than a megabyte, among the scripts that a browser loads at the start.

export { BoardBody } from './BoardBody';
export { SheetBody } from './SheetBody';
export { ZoomBody } from './ZoomBody';
