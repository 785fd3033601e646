import type { Target } from '../guide/way';
import { screen, textOf, type View } from './NativeViews';
import type { Phone } from './phone';
import { heightOf, pageHeight } from './roughLayout';

interface Options {
  exact?: boolean;
  name?: Target;
}

/** A view with all those around it, the innermost first. */
type Place = [View, ...View[]];

const fits = (target: Target, text: unknown, exact = true) =>
  typeof text === 'string' &&
  (typeof target === 'string' ? (exact ? text.trim() === target : text.toLowerCase().includes(target.toLowerCase())) : target.test(text));

const isText = ({ name }: View) => /Text$/.test(name) && name !== 'RCTRawText';
/** The iPhone's own; a browser has a field in its place. */
const isCalendar = ({ name }: View) => name === 'RNDateTimePicker';
const labelOf = (view: View) => view.props.accessibilityLabel ?? textOf(view);

/** The part of a browser's page that the tour's lines use, on a phone's views. What a step awaits is there already: the phone has come to rest. */
export class PhonePage {
  constructor(
    private readonly phone: Phone,
    private readonly root: () => Place[] = () => shown([...phone.views.drawn, ...phone.dialogs.open]),
  ) {}

  getByTestId = (target: Target) => this.where((view) => fits(target, isCalendar(view) ? 'datePickerInput' : view.props.testID));
  getByText = (target: Target, { exact }: Options = {}) => this.where((view) => isText(view) && fits(target, textOf(view), exact ?? false));
  getByLabel = (target: Target, { exact }: Options = {}) => this.where((view) => fits(target, view.props.accessibilityLabel, exact ?? false));
  getByRole = (role: string, { name, exact }: Options = {}) =>
    this.where(
      ({ props, ...view }) =>
        (props.role ?? props.accessibilityRole) === role && (name === undefined || fits(name, labelOf({ props, ...view }), exact ?? false)),
    );

  first = () => this.nth(0);
  last = () => this.nth(-1);
  nth = (index: number) => this.of(() => this.root().slice(index).slice(0, 1));
  count = async () => this.root().length;

  async waitFor() {
    // What a long timer brings comes too.
    if (!this.root().length) await this.phone.rest(10_000);
    const [place] = this.root();
    if (!place) throw new Error('Nothing that can be seen has this test id, text or label.');
    return place;
  }

  async click() {
    const place = await this.waitFor();
    // What follows too soon on another tap counts as its second half.
    this.phone.clock.now += 500;
    const answersTaps = ({ name, props }: View) => !!(props.onClick || props.onPress) || /Switch$/.test(name);
    const pressed = place.find(answersTaps) ?? within(place, answersTaps)[0]?.[0];
    if (!pressed) throw new Error('Nothing answers a tap here.');
    if (typeof pressed.props.onPress === 'function') pressed.props.onPress();
    else if (/Switch$/.test(pressed.name)) this.phone.views.raise(pressed, 'topChange', { value: !(pressed.props.value ?? pressed.props.on) });
    else this.phone.views.raise(pressed, 'topClick', { timestamp: this.phone.clock.now });
    await this.phone.rest();
  }

  async fill(text: string) {
    const field = await this.field();
    if (field.name === 'SystemTextInput') return void Object.assign(field.props, { text });
    if (isCalendar(field)) this.phone.views.raise(field, 'topChange', { timestamp: Date.parse(text), utcOffset: 0 });
    else for (const event of ['topFocus', 'topChange']) this.phone.views.raise(field, event, { text, eventCount: 1 });
    await this.phone.rest();
  }

  /** Behind what the field holds. */
  async type(text: string) {
    const { props } = await this.field();
    await this.fill(String(props.text ?? '') + text);
  }

  async blur() {
    const field = await this.field();
    for (const event of ['topEndEditing', 'topBlur']) this.phone.views.raise(field, event, { text: field.props.text });
  }

  /** The last list or form, page by page to its end, as far as more of it arrives. */
  async scroll(points: number) {
    for (let top = 0, before = -1; top < points && top !== before; ) {
      const [list] =
        this.where(({ name }) => /ScrollView$/.test(name) && !/Horizontal/.test(name))
          .last()
          .root()[0] ?? [];
      if (!list) return;
      const length = list.children.reduce((sum, child) => sum + heightOf(child), 0);
      before = top;
      top = Math.min(points, top + pageHeight, Math.max(0, length - pageHeight));
      const place = {
        contentOffset: { x: 0, y: top },
        contentSize: { width: screen.width, height: length },
        layoutMeasurement: { width: screen.width, height: pageHeight },
      };
      this.phone.views.raise(list, 'topScroll', { ...place, timestamp: this.phone.clock.now });
      await this.phone.rest();
    }
  }

  /** Code for the window that a browser draws in has nothing to do here. */
  async evaluate() {}

  async scrollIntoViewIfNeeded() {
    await this.waitFor();
  }

  private async field() {
    const place = await this.waitFor();
    const [field] = within(place, (view) => /TextInput/.test(view.name) || isCalendar(view))[0] ?? [];
    if (!field) throw new Error('This is no field.');
    return field;
  }

  where(matches: (view: View) => boolean) {
    return this.of(() => this.root().flatMap((place) => within(place, matches)));
  }

  private of = (places: () => Place[]) => new PhonePage(this.phone, places);
}

/** In the order in which they are drawn. */
function within([view, ...around]: Place, matches: (view: View) => boolean): Place[] {
  const inside = visible(view).flatMap((child) => within([child, view, ...around], matches));
  return matches(view) ? [[view, ...around], ...inside] : inside;
}

const isBelow = (view: View, index: number, { length }: View[]) => view.name === 'RNSScreen' && index < length - 1;

/** A stack keeps the screens below the one that is shown. */
const visible = ({ name, children }: View) =>
  (name === 'RNSScreenStack' ? children.filter((...child) => !isBelow(...child)) : children).filter(({ props }) => props.display !== 'none');

const liesAbove = ({ name }: View) => /(ModalHostView|FullWindowOverlay)$/.test(name);

/** Where the user can tap: the topmost dialog, or else everything. */
function shown(drawn: View[]): Place[] {
  const everything = drawn.map((view): Place => [view]);
  const dialog = everything.flatMap((place) => within(place, liesAbove)).at(-1);
  return dialog ? [dialog] : everything;
}
