import type { IconName } from '@/component/picture/Icon';
import type { TextKey } from '@/core/localisation/strings';
import type { RouteName, ScreenProps } from '@/core/navigation/routes';

/** What the server keeps: any value may be missing. Only what exists already has an id. */
export type Stored<Values> = { [Key in keyof Values]?: Values[Key] | null } & { id?: number };

export interface TaxOption {
  value: string;
  /** The key of a text, or a text that is the same in every language. */
  label: TextKey | { fixed: string };
  /** What the row of the sheet says, where that is not the label. */
  row?: string;
}

/** What a failed check says: a text goes under the field, the rest is an alert of its own. */
export type Fault = string | { title: string; message?: string };

/** Kinds that only some countries know. The feature that owns the layout draws them. */
export type SpecialKind = 'account' | 'states' | 'rows' | 'link' | 'defaultTax';

/** What a row of the kind "picker" opens its screen with. */
export interface PickerContext<Values> extends Pick<TaxInput<Values>, 'values' | 'record' | 'change'> {
  navigation: ScreenProps<RouteName>['navigation'];
}

/** One entry field of a country. Values are held as they are sent, under the keys of the request. */
export interface TaxField<Values> {
  key: keyof Values & string;
  kind: 'text' | 'switch' | 'date' | 'option' | 'picker' | 'residency' | SpecialKind;
  label: TextKey;
  /** A second line below the label of a switch. */
  description?: TextKey;
  /** A title above the field, which begins a group. */
  heading?: TextKey;
  /** Repeats the label of a day or an option above the field once it holds something. Texts always do. */
  captioned?: boolean;
  /** Stands in the empty field; the label then always stands above it. */
  placeholder?: TextKey;
  /** Shares its line with the field beside it. */
  half?: boolean;
  /** Marks the label with an asterisk. */
  required?: boolean;
  icon?: IconName;
  max?: number;
  /** "number-pad" takes digits only, "decimal-pad" a decimal number. */
  keyboard?: 'numeric' | 'number-pad' | 'decimal-pad';
  options?: TaxOption[];
  /** In place of `options`, where they depend on other fields. */
  optionsFor?(values: Values): TaxOption[];
  optionsTitle?: TextKey;
  /** Keeps the label beside the chosen option, which otherwise takes its place. */
  labelStays?: boolean;
  /** What the user has to read and tick before another option counts. */
  acknowledgement?: { title: TextKey; text: TextKey; tick: TextKey };
  /** What a picker shows, where that isn't its value; and what an option shows while its value is none of those offered. */
  shownAs?(values: Values): string | null | undefined;
  open?(picker: PickerContext<Values>): void;
  /** Whether the field is shown. Only shown fields are checked. */
  when?(values: Values, record: Stored<Values>): boolean;
  lockedWhen?(values: Values): boolean;
  check?(values: Values): Fault | undefined | false;
  /** What a change of this field does to others. */
  derive?(values: Values, record: Stored<Values>): Partial<Values>;
}

/** The tax registration of one country, drawn by `TaxForm`. */
export interface TaxLayout<Values, Result = Partial<Values>> {
  title?: TextKey;
  /** Marks the title with an asterisk. */
  required?: boolean;
  /** Of several alerts only the first is shown. */
  firstAlertOnly?: boolean;
  /** Whether the fields answer to touch even where the rest of the form is only shown. */
  alwaysOperable?: boolean;
  fields: TaxField<Values>[];
  /** What a new record starts with; all else starts without a value. */
  start?: Partial<Values>;
  /** Values that are stored otherwise than they are sent. */
  read?(record: Stored<Values>): Partial<Values>;
  /** What is sent, where that is not simply every shown field that has a value. */
  result?(shown: Partial<Values>, values: Values): Result;
  /** A last question before the values are handed over. */
  confirm?(values: Values, record: Stored<Values>): Promise<boolean>;
}

/** What it takes to draw one field. */
export interface TaxInput<Values> {
  field: TaxField<Values>;
  values: Values;
  record: Stored<Values>;
  change(values: Partial<Values>): void;
  error?: string;
  disabled: boolean;
}
