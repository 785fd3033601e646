/*
 * Checks which faults NativeViews reports while views are created, nested and drawn. The table
 * gives each case as a list of names and props. The helper passes them to the manager one stage
 * after the other and collects what the fault callback is told.
 */
import { expect, test } from 'vitest';
import { NativeViews, type View } from './NativeViews';

/** Draws these views, each within the one before, and answers what a phone would not forgive. */
function faultsOf(...drawn: [name: string, props?: object][]) {
  const faults: string[] = [];
  const { manager } = new NativeViews(
    () => {},
    (fault) => faults.push(fault),
    () => {},
    true,
  );
  const { createNode, appendChild, completeRoot } = manager as unknown as Record<string, (...values: unknown[]) => View>;
  const views = drawn.map(([name, props]) => createNode?.(1, name, 1, props ?? {}, {}) as View);
  // What follows a ModalHostView goes into the first view, not into the dialog. So RCTView,
  // ModalHostView, ModalHostView gives two dialogs under one parent.
  for (const [index, view] of views.entries()) if (index) appendChild?.(views[drawn[index]?.[0] === 'ModalHostView' ? 0 : index - 1], view);
  completeRoot?.(1, views.slice(0, 1));
  return faults;
}

test.each([
  { of: 'a text outside of a text element', drawn: [['RCTView'], ['RCTRawText', { text: 'Save' }]], faults: [/Save/] },
  { of: 'a size that is no number', drawn: [['RCTView', { width: Number.NaN }]], faults: [/width/] },
  { of: 'a place that is no number', drawn: [['RCTView', { transform: [{ translateX: Number.POSITIVE_INFINITY }] }]], faults: [/translateX/] },
  { of: 'two dialogs side by side', drawn: [['RCTView'], ['ModalHostView', {}], ['ModalHostView', {}]], faults: [/side by side/] },
  { of: 'nothing wrong', drawn: [['RCTView', { width: 10 }], ['ModalHostView'], ['RCTText'], ['RCTRawText', { text: 'NaN' }]], faults: [] },
] as { of: string; drawn: [string, object?][]; faults: RegExp[] }[])('played phones tell of $of', ({ drawn, faults }) => {
  // The lengths must agree too, so an empty list demands that no fault is told.
  expect(faultsOf(...drawn)).toEqual(faults.map((fault) => expect.stringMatching(fault)));
});
