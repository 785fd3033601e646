/*
 * Defines a form as the designer edits it, and converts it to and from the list of items in the
 * preferences. One preference holds the forms of all tenants and types, so storing one means
 * reading them all, replacing the owner's entry and writing the whole list back. `elementsOf` and
 * `itemOf` are each other's counterpart and have to change together. A failure to read counts as
 * no form for a reader, but stops a writer.
 */
import { lastingPictures } from '@/platform/lastingPictures';
import { preferences } from '@/platform/preferences';

export interface LabelStyle {
  textFontColor: string;
  textFontSize: number;
  textFontStyle: 'normal' | 'italic';
  textFontWeight: 'normal' | 'bold';
  textAlignment: 'left' | 'right';
}

/** In points from the page's left and top. */
export interface Place {
  x: number;
  y: number;
}

/** With a `systemField` it shows the value of that token. */
export interface Label extends Place, LabelStyle {
  kind: 'label';
  id: number;
  text: string;
  /** What it said when it was opened or made. */
  firstText: string;
  /**
   * For example '#Tax#'. Such a label is stored without its text, as that comes from the document.
   */
  systemField?: string;
}

/** The number of a built-in picture, or an address. */
export type PictureReference = number | string;

export interface PagePicture extends Place {
  kind: 'image';
  id: number;
  imagePath: PictureReference;
  width: number;
  height: number;
  isWaterMark: boolean;
  imgOpacity: number;
}

export type PageElement = Label | PagePicture;

/** A printed form, as the user lays it out. */
export interface Template {
  /**
   * The place in the list of banners, counted from 0.
   */
  banner: number;
  /** Absent while the box is off. */
  signature?: PictureReference;
  elements: PageElement[];
}

/**
 * These numbers are written into stored forms, so changing one would alter the pictures of forms
 * saved before.
 */
export const builtInPictures = { signature: 1, placeholder: 2 };
/**
 * Takes 1 as well as '1', since a reference may be either. Five digits or more count as an
 * address.
 */
export const isBuiltIn = (picture: PictureReference) => /^\d{1,4}$/.test(String(picture));

/**
 * Also fills in what a stored label's style leaves out.
 */
export const plainStyle: LabelStyle = { textFontColor: 'black', textFontSize: 10, textFontStyle: 'normal', textFontWeight: 'normal', textAlignment: 'left' };

/** The stored form of banner, signature, label and picture. */
interface TemplateItem extends Partial<Pick<PagePicture, 'imagePath' | 'width' | 'height' | 'isWaterMark' | 'imgOpacity'>> {
  documentType: 'ZKBanner' | 'ZKSignature' | 'ZKLabel' | 'ZKImage';
  /**
   * For a label or picture its own number, but for the banner the chosen design, and for the
   * signature its picture.
   */
  id: number | string;
  documentText?: string;
  newDocumentText?: string;
  xPosition?: number | string;
  yPosition?: number | string;
  systemField?: string | null;
  documentStyle?: Partial<LabelStyle> & { componentZIndex?: number; opacity?: number; displayText?: string; textFieldActivated?: boolean };
}

interface Owner {
  tenantId?: number;
  designerType: string;
}
type TemplateEntry = Owner & { documentItemList?: TemplateItem[] };

const key = 'DOCUMENT_TEMPLATE';
/**
 * Stands for a line break within stored label texts, so 'Thank\nyou' is kept as 'Thank##$##you'.
 */
const lineBreak = '##$##';

/**
 * Reads '160.00' as 160 and drops any fraction, so '12.75' becomes 12. A missing or unreadable
 * value becomes 0.
 */
const whole = (value?: number | string) => Math.trunc(Number(value)) || 0;
const isOf = (owner: Owner) => (entry: TemplateEntry) => entry.tenantId === owner.tenantId && entry.designerType === owner.designerType;
/**
 * A preference that was never set gives an empty list, but broken JSON throws. Both callers below
 * build on that difference.
 */
const storedEntries = async (): Promise<TemplateEntry[]> => JSON.parse((await preferences.get(key)) || 'null') ?? [];

/**
 * Returns a list, so that `flatMap` can leave out the banner and signature items, which aren't
 * elements.
 */
function elementsOf(item: TemplateItem): PageElement[] {
  const common = { id: Number(item.id), x: whole(item.xPosition), y: whole(item.yPosition) };
  if (item.documentType === 'ZKImage') {
    const picture = { imagePath: item.imagePath || builtInPictures.placeholder, width: whole(item.width), height: whole(item.height) };
    return [{ kind: 'image', ...common, ...picture, isWaterMark: !!item.isWaterMark, imgOpacity: item.imgOpacity ?? 1 }];
  }
  if (item.documentType !== 'ZKLabel') return [];
  const text = (item.newDocumentText ?? '').split(lineBreak).join('\n');
  // The stored style comes second and so wins over the plain one; `styleOf` then strips the extra
  // stored fields, such as `componentZIndex`.
  const style = styleOf({ ...plainStyle, ...item.documentStyle });
  return [{ kind: 'label', ...common, ...style, text, firstText: text, systemField: item.systemField || undefined }];
}

function styleOf({ textFontColor, textFontSize, textFontStyle, textFontWeight, textAlignment }: LabelStyle): LabelStyle {
  return { textFontColor, textFontSize, textFontStyle, textFontWeight, textAlignment };
}

/** Nothing where none was saved, or none can be read. */
export async function readTemplate(owner: Owner): Promise<Template | undefined> {
  try {
    // Should an owner have several entries, the last one counts.
    const items = (await storedEntries()).filter(isOf(owner)).at(-1)?.documentItemList;
    if (!items?.length) return undefined;
    const idOf = (type: TemplateItem['documentType']) => items.find(({ documentType }) => documentType === type)?.id;
    // The empty id that stands for a signature switched off becomes undefined again.
    return { banner: whole(idOf('ZKBanner')), signature: idOf('ZKSignature') || undefined, elements: items.flatMap(elementsOf) };
  } catch (failure) {
    console.warn(failure);
  }
}

/**
 * Built-in numbers pass unchanged; other pictures are handed to `lastingPictures`, and the
 * reference that it gives back is what gets stored.
 */
const kept = (picture: PictureReference) => (isBuiltIn(picture) ? picture : lastingPictures.keep(String(picture)));

/**
 * Waits for a picture to be kept before its item exists, so a failure there stops the form from
 * being written.
 */
async function itemOf(element: PageElement): Promise<TemplateItem> {
  const common = { id: element.id, xPosition: element.x.toFixed(2), yPosition: element.y.toFixed(2) };
  if (element.kind === 'image') {
    const { width, height, isWaterMark, imgOpacity } = element;
    const documentStyle = { componentZIndex: isWaterMark ? 0 : 2, opacity: 1 };
    return { documentType: 'ZKImage', ...common, imagePath: await kept(element.imagePath), width, height, isWaterMark, imgOpacity, documentStyle };
  }
  const { systemField = '', text, firstText } = element;
  return {
    documentType: 'ZKLabel',
    ...common,
    systemField,
    documentText: systemField ? '' : firstText,
    newDocumentText: systemField ? '' : text.split('\n').join(lineBreak),
    documentStyle: { ...styleOf(element), componentZIndex: 2, displayText: systemField ? '' : text, opacity: 1, textFieldActivated: false },
  };
}

/** Replaces the form of this organisation and type. Rejects, and writes nothing, where the others' forms can't be read. */
export async function storeTemplate(owner: Owner, { banner, signature, elements }: Template) {
  // Has to come first: if the list can't be read, this throws before anything is kept or written.
  const others = (await storedEntries()).filter((entry) => !isOf(owner)(entry));
  // Sorts a copy, as `sort` works in place and would otherwise reorder the caller's own elements.
  const documentItemList: TemplateItem[] = [
    { documentType: 'ZKBanner', id: banner },
    { documentType: 'ZKSignature', id: signature ? await kept(signature) : '' },
    ...(await Promise.all([...elements].sort((one, other) => one.id - other.id).map(itemOf))),
  ];
  // Written in one go, with the owner's new entry behind the others.
  await preferences.set(key, JSON.stringify([...others, { ...owner, documentItemList }]));
}
