import { obliging } from './nativeModules';
import { heightOf } from './roughLayout';

/** By which the app knows a view again when something happens to it. Worklets copy views, but for what stands under a symbol. */
const handle = Symbol('handle');

export interface View {
  name: string;
  props: Record<string, unknown>;
  children: View[];
  [handle]: unknown;
}

/** One that the system draws. */
export const viewOf = (name: string, props: View['props'], children: View[] = []): View => ({ name, props, children, [handle]: undefined });

type Raise = (handle: unknown, event: string, details: object) => void;

const isText = (name: string) => /^(RCT|Android|System)?(Virtual|Selectable|Plain)?Text$/.test(name);
export const isDialog = ({ name }: View) => /ModalHostView$/.test(name);
/** A bar that shows a value is none. */
export function isLoader({ name, props }: View) {
  const turns = /ProgressBar|ActivityIndicator/.test(name) && props.animating !== false;
  return turns || ((props.role ?? props.accessibilityRole) === 'progressbar' && !props.accessibilityValue);
}
export const screen = { width: 411, height: 891 };
export const safeArea = { frame: { x: 0, y: 0, ...screen }, insets: { top: 24, bottom: 24, left: 0, right: 0 } };

/** The views of a phone: what React hands over to be drawn, and what the system tells of it. It notes what no phone forgives. */
export class NativeViews {
  drawn: View[] = [];
  private raiseAt: Raise = () => {};
  private fresh: View[] = [];
  private readonly heights = new Map<unknown, number>();

  constructor(
    private readonly soon: (run: () => void) => void,
    private readonly fault: (text: string) => void,
    /** Some views tell of themselves as soon as they are there. */
    private readonly appeared: (view: View) => void,
    private readonly refusesTwoDialogs: boolean,
  ) {}

  raise(view: View, event: string, details: object = {}) {
    this.raiseAt(view[handle], event, details);
  }

  readonly manager = obliging({
    registerEventHandler: (raise: Raise) => {
      this.raiseAt = raise;
    },
    createNode: (_tag: number, name: string, _root: number, props: object | null, ofView: unknown): View => {
      const view = this.checked({ name, props: { ...props }, children: [], [handle]: ofView });
      if (!/^RCT/.test(name)) this.fresh.push(view);
      return view;
    },
    cloneNode: (view: View) => ({ ...view }),
    cloneNodeWithNewChildren: (view: View) => ({ ...view, children: [] }),
    cloneNodeWithNewProps: (view: View, props: object) => this.checked({ ...view, props: { ...view.props, ...props } }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: object) => this.checked({ ...view, props: { ...view.props, ...props }, children: [] }),
    appendChild: (view: View, child: View) => {
      if (child.name === 'RCTRawText' && !isText(view.name)) this.fault(`The text "${child.props.text}" stands outside of a text element, in ${view.name}.`);
      view.children.push(child);
    },
    createChildSet: () => [],
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot: (_root: number, set: View[]) => {
      this.drawn = set;
      if (this.refusesTwoDialogs) this.findDialogsSideBySide();
      this.soon(() => this.tellSizes());
    },
    measure: (view: View, answer: (...values: number[]) => void) => answer(0, 0, screen.width, this.heights.get(view[handle]) ?? 48, 0, 0),
    measureInWindow: (view: View, answer: (...values: number[]) => void) => answer(0, 0, screen.width, this.heights.get(view[handle]) ?? 48),
    measureLayout: (view: View, _within: View, _fail: () => void, answer: (...values: number[]) => void) =>
      answer(0, 0, screen.width, this.heights.get(view[handle]) ?? 48),
    getBoundingClientRect: (view: View) => [0, 0, screen.width, this.heights.get(view[handle]) ?? 48],
  });

  /** As it is drawn now; nothing once it is gone. */
  newest(view: View) {
    const search = (views: View[]): View | undefined => {
      for (const other of views) {
        const found = other[handle] === view[handle] ? other : search(other.children);
        if (found) return found;
      }
    };
    return search(this.drawn);
  }

  /** Lists draw on when they know their size. */
  private tellSizes() {
    for (const view of this.fresh.splice(0)) this.appeared(view);
    const changed: [View, number][] = [];
    for (const view of this.drawn) {
      heightOf(view, (within, y, height) => {
        if (!within.props.onLayout || this.heights.get(within[handle]) === height) return;
        this.heights.set(within[handle], height);
        changed.push([within, y]);
      });
    }
    for (const [view, y] of changed) this.raise(view, 'topLayout', { layout: { x: 0, y, width: screen.width, height: this.heights.get(view[handle]) } });
  }

  private checked(view: View) {
    for (const wrong of noNumbers({ ...view.props, text: undefined }, view.name)) this.fault(wrong);
    return view;
  }

  /** An iPhone presents one dialog from each place. A second one never shows, and React Native doesn't try again. */
  private findDialogsSideBySide() {
    const open = new Map<View | undefined, View>();
    const walk = (views: View[], parent?: View) => {
      for (const view of views) {
        const first = isDialog(view) && open.get(parent);
        if (first) this.fault(`Two dialogs are open side by side: ${nameOf(first)} and ${nameOf(view)}`);
        if (isDialog(view)) open.set(parent, view);
        walk(view.children, isDialog(view) ? view : parent);
      }
    };
    walk(this.drawn);
  }
}

/** Nothing but the app's own sums leads to one of these. */
function noNumbers(value: unknown, path: string): string[] {
  if (typeof value === 'number' && !Number.isFinite(value)) return [`${path} is ${value}`];
  if (typeof value === 'string' && /^-?(NaN|Infinity)(%|deg|rad|px)?$/.test(value)) return [`${path} is ${value}`];
  if (!value || typeof value !== 'object' || path.split('.').length > 4) return [];
  return Object.entries(value).flatMap(([key, part]) => noNumbers(part, `${path}.${key}`));
}

const nameOf = (view: View) => view.props.accessibilityLabel ?? textsIn(view).slice(0, 3).join(', ');

/** What a text element shows as a whole, with the texts in it that look different. */
export const textOf = (view: View): string => (view.name === 'RCTRawText' ? String(view.props.text ?? '') : view.children.map(textOf).join(''));

export const textsIn = (view: View): string[] => (isText(view.name) ? [textOf(view)] : view.children.flatMap(textsIn));
