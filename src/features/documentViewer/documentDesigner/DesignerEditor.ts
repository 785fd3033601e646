/*
 * Holds the state of the template designer and carries out the user's edits: adding, selecting,
 * moving, resizing and removing elements, and choosing the banner, signature and column layout.
 * Changes to the form go through changeTemplate, which puts a new template into the store and
 * leaves the old object as it was. The page's width is given at the start, but its height arrives
 * through measurePage, which should run before the first drop.
 */
import { choosePicture } from '@/core/files/pickPicture';
import { strings } from '@/core/localisation/strings';
import { Store } from '@/core/screen/Store';
import { alert } from '@/platform/alert';
import type { PictureSize } from '@/platform/pictures';
import { builtInPictures, type Label, type PageElement, type PagePicture, type PictureReference, type Place, plainStyle, type Template } from './template';

export const palette = ['rgba(223, 81, 63, 1)', 'gray', 'blue', 'orange', 'green', 'maroon', 'black'];

/** The steps of "Layout". They are no part of the form. */
export const columnLayouts = [
  { discount: true, tax: true },
  { discount: false, tax: true },
  { discount: false, tax: false },
  { discount: true, tax: false },
] as const;

/**
 * The side of a new placeholder, and the shorter side of a picture that the user picks.
 */
const pictureSide = 70;
const smallestFont = 6;
/**
 * `side` and `top` are margins, but `bottom` is a position: the lowest that a label's lower edge
 * may reach. It also serves as the page height until measurePage is called.
 */
const labelLimits = { side: 15, top: 15, bottom: 540 };
/** So much of a picture stays on the page, to take it by. */
const grip = 24;

export interface DesignerState {
  template: Template;
  currentId?: number;
  /** How often the keyboard was asked for since the element was selected: it may have been put away in between. */
  typing: number;
  dragging: boolean;
  popup?: 'banner' | 'systemFields';
  layout: number;
}

/** What the user can do with a form. */
export class DesignerEditor {
  readonly state: Store<DesignerState>;
  private readonly width: number;
  private pageHeight = labelLimits.bottom;
  private lastId: number;
  /**
   * Outlives switching the signature off, so that switching it on again brings back the same
   * picture.
   */
  private lastSignature: PictureReference;

  constructor(template: Template, width: number) {
    this.state = new Store<DesignerState>({ template, currentId: undefined, typing: 0, dragging: false, popup: undefined, layout: 0 });
    this.width = width;
    // The 0 covers a form without elements, for which Math.max alone would give -Infinity. With
    // ids 3 and 7, the next element gets 8.
    this.lastId = Math.max(0, ...template.elements.map(({ id }) => id));
    this.lastSignature = template.signature ?? builtInPictures.signature;
  }

  measurePage(height: number) {
    this.pageHeight = height;
  }

  /** Without an id nothing is selected. */
  select(currentId?: number, popup?: DesignerState['popup']) {
    // Leaving out the popup closes an open one.
    this.state.set({ currentId, popup, typing: 0 });
  }

  /** The first tap selects an element, the second changes what it shows. */
  press(element: PageElement) {
    if (this.state.get().currentId !== element.id) this.select(element.id);
    else if (element.kind === 'label') this.type(element);
    else void this.pickPicture(element);
  }

  addLabel(text: string, systemField?: string) {
    this.add({ kind: 'label', ...this.newPlace(), ...plainStyle, text, firstText: text, systemField });
  }

  addPicture(isWaterMark: boolean) {
    const picture = { imagePath: builtInPictures.placeholder, width: pictureSide, height: pictureSide };
    this.add({ kind: 'image', ...this.newPlace(), ...picture, isWaterMark, imgOpacity: isWaterMark ? 0.3 : 1 });
  }

  /**
   * Finds the element by id in the present template, so a caller may hold an outdated copy: only
   * the patched fields change. An id that is gone changes nothing.
   */
  change({ id }: PageElement, patch: Partial<Omit<Label, 'kind'> & Omit<PagePicture, 'kind'>>) {
    this.changeTemplate({ elements: this.template.elements.map((element) => (element.id === id ? { ...element, ...patch } : element)) });
  }

  /**
   * Growing and shrinking a picture don't quite cancel out: 70 becomes 73.5, then 69.825. A label
   * goes by 2 points and stops at 6, so 7 shrinks to 6.
   */
  resize(element: PageElement, step: 1 | -1) {
    const factor = 1 + step * 0.05;
    if (element.kind === 'label') this.change(element, { textFontSize: Math.max(smallestFont, element.textFontSize + step * 2) });
    else this.change(element, { width: element.width * factor, height: element.height * factor });
  }

  type(label: Label) {
    if (label.systemField) alert(strings('designer_warning'), strings('designer_field_fixed'));
    else this.state.set({ typing: this.state.get().typing + 1 });
  }

  remove({ id }: PageElement) {
    this.changeTemplate({ elements: this.template.elements.filter((element) => element.id !== id) });
    // Otherwise currentId would still point to the removed element.
    this.select();
  }

  setDragging(dragging: boolean) {
    this.state.set({ dragging });
  }

  drop(element: PageElement, { x, y, width, height }: Place & PictureSize) {
    // The lower bound is applied last and so wins when there is too little room: a label wider
    // than the page starts at the left margin.
    const within = (value: number, least: number, most: number) => Math.round(Math.max(least, Math.min(value, most)));
    if (element.kind === 'image') {
      // A picture may hang over the edge: 70 wide on a page of 400, its x can go from -46 to 376.
      this.change(element, { x: within(x, grip - width, this.width - grip), y: within(y, grip - height, this.pageHeight - grip) });
      return;
    }
    const { side, top, bottom } = labelLimits;
    const place = { x: within(x, side, this.width - side - width), y: within(y, top, bottom - height) };
    // A system field is aligned by the half of the page in which its left edge lies: on a width of
    // 400, x 199 gives left and 200 right. Other labels keep their alignment.
    this.change(element, element.systemField ? { ...place, textAlignment: place.x < this.width / 2 ? 'left' : 'right' } : place);
  }

  async pickPicture(element: PagePicture) {
    const picture = await choosePicture('library');
    if (!picture) return;
    // A picture of 400 by 200 gets the scale 0.35 and becomes 140 by 70.
    const scale = pictureSide / Math.min(picture.width, picture.height);
    this.change(element, { imagePath: picture.uri, width: picture.width * scale, height: picture.height * scale });
  }

  setBanner(banner: number) {
    this.changeTemplate({ banner });
  }

  switchSignature() {
    this.select();
    // An undefined signature means that the form has none.
    this.changeTemplate({ signature: this.template.signature ? undefined : this.lastSignature });
  }

  async pickSignature() {
    const picture = await choosePicture('library');
    if (!picture) return;
    this.lastSignature = picture.uri;
    this.changeTemplate({ signature: picture.uri });
  }

  nextLayout() {
    // Starts over after the last layout: 3 is followed by 0.
    this.state.set({ layout: (this.state.get().layout + 1) % columnLayouts.length });
  }

  private get template() {
    return this.state.get().template;
  }

  private changeTemplate(patch: Partial<Template>) {
    this.state.set({ template: { ...this.template, ...patch } });
  }

  private newPlace() {
    // Ids only count up, so one that was removed isn't given out again while this editor lives.
    return { id: ++this.lastId, x: Math.trunc(this.width / 2.5), y: 50 };
  }

  private add(element: PageElement) {
    this.changeTemplate({ elements: [...this.template.elements, element] });
    this.select(element.id);
  }
}
