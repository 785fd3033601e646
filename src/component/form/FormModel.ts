import { Keyboard, type TextInput } from 'react-native';
import { displayError, handleError, showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { unexpected } from '@/core/errors/unexpected';
import { strings } from '@/core/localisation/strings';
import { isSameInput } from '@/core/screen/isSameInput';
import type { ScreenLoads } from '@/core/screen/ScreenLoads';
import { Store } from '@/core/screen/Store';
import type { FormScrollHandle } from './FormScroll';

type Nothing = undefined | null | false;

/** What a check answers: nothing, a message, a validator's verdict, or an alert with a title of its own. */
export type Fault = Nothing | string | { isValid: boolean; error?: string } | { title: string; message: string };

/** A part of a form that keeps its own values, and itself tells the user what is wrong with them: it then answers nothing. */
export interface SectionHandle<Result> {
  validateAndGet(): Result | Nothing | Promise<Result | Nothing>;
  isChanged?(): boolean;
  clearErrors?(): void;
}

export interface Section<Result> {
  /** The check before which it has its turn; after all of them without it. */
  before?: string;
  /** Carries the type only. */
  result?: Result;
}

export type Errors<Values> = { [Name in keyof Values]?: string };

/** What `send` may do to its own form once the server has answered. */
export interface FormCommands<Values> {
  change(patch: Patch<Values>): void;
  reset(values: Values): void;
  showErrors(errors: Errors<Values>): void;
}

export interface FormDesign<Values, Results> {
  start: Values | (() => Values);
  /** Run in the order in which they are written. `sections` holds the answers of those that have had their turn. */
  checks?: NoInfer<{ [Name in keyof Values]?: (value: Values[Name], values: Values, sections: Partial<Results>) => Fault }>;
  sections?: { [Name in keyof Results]: Section<Results[Name]> };
  /** All messages at their fields (the usual way), only the first at its field, or only the first as an alert. */
  faults?: 'fields' | 'first' | 'alert';
  alertTitle?: string;
  /** Shows what is wrong with a field from the first letter on. */
  whileTyping?: boolean;
  /** Back drops what was entered without a question, as it does with passwords, codes and filters. */
  droppable?: boolean;
  /** Told when a check or a section has refused. */
  onRefused?(errors: NoInfer<Errors<Values>>): void;
  /** Gets the values, and what the sections on view have answered. Until its promise ends, the form sends nothing else. Without it the form is sent by `submitTo`. */
  send?(values: NoInfer<Values>, sections: NoInfer<Partial<Results>>, form: NoInfer<FormCommands<Values>>): unknown;
}

export type Place = Pick<TextInput, 'measureLayout' | 'focus'>;

export type Patch<Values> = Partial<Values> | ((latest: Values) => Partial<Values>);

/** What `useForm` keeps between drawings. */
export class FormModel<Values extends object, Results> {
  readonly state: Store<{ values: Values; errors: Errors<Values>; sending: boolean }>;
  /** Where the fields and sections stand. */
  readonly places = new Map<keyof Values | keyof Results, Place | null>();
  readonly sections = new Map<keyof Results, SectionHandle<unknown> | null>();
  private page: FormScrollHandle | null = null;
  /** The values without the user's hand. */
  private given: Values;
  private readonly touched = new Set<keyof Values>();
  private busy = false;
  /** What the screen loads, while it is open. */
  private loads?: ScreenLoads;

  constructor(private design: FormDesign<Values, Results>) {
    this.given = typeof design.start === 'function' ? design.start() : design.start;
    this.state = new Store({ values: this.given, errors: {}, sending: false as boolean });
  }

  follow(design: FormDesign<Values, Results>) {
    this.design = design;
  }

  open(loads: ScreenLoads) {
    this.loads = loads;
    return () => {
      this.loads = undefined;
    };
  }

  readonly attachPage = (page: FormScrollHandle | null) => {
    this.page = page;
  };

  /** The values as they are now, for what runs after an answer. */
  readonly latest = () => this.state.get().values;

  /** What the user does. The fields' messages go. */
  readonly change = (patch: Patch<Values>) => {
    const changed = typeof patch === 'function' ? patch(this.latest()) : patch;
    const values = { ...this.latest(), ...changed };
    const errors = { ...this.state.get().errors };
    for (const name of namesOf(changed)) {
      this.touched.add(name);
      errors[name] = this.design.whileTyping ? this.check(name, values)?.message : undefined;
    }
    this.state.set({ values, errors });
  };

  /** Defaults and answers: they set only what the user hasn't touched, and don't count as a change. */
  readonly fill = (patch: Patch<Values>) => {
    const offered = typeof patch === 'function' ? patch(this.latest()) : patch;
    const names = namesOf(offered).filter((name) => !this.touched.has(name));
    const taken = Object.fromEntries(names.map((name) => [name, offered[name]]));
    const errors = { ...this.state.get().errors };
    for (const name of names) errors[name] = undefined;
    this.given = { ...this.given, ...taken };
    this.state.set({ values: { ...this.latest(), ...taken }, errors });
  };

  /** What an answer adds within values that the user may be changing, such as the names of a list's accounts. It is no change either. */
  readonly supplement = (add: (values: Values) => Partial<Values>) => {
    this.given = { ...this.given, ...add(this.given) };
    this.state.set({ values: { ...this.latest(), ...add(this.latest()) } });
  };

  /** Starts anew from these values, as if nothing had been touched. */
  readonly reset = (values: Values) => {
    this.given = values;
    this.touched.clear();
    this.state.set({ values, errors: {} });
  };

  readonly isChanged = () =>
    [...this.touched].some((name) => !isSameInput(this.latest()[name], this.given[name])) ||
    [...this.sections.values()].some((section) => section?.isChanged?.());

  /** Shows messages that no check has found, such as the server's, and brings the first into view. */
  readonly showErrors = (errors: Errors<Values>) => {
    this.state.set({ errors });
    this.page?.showFault();
  };

  /** Takes all messages away, those of the sections too. */
  readonly clearErrors = () => {
    this.state.set({ errors: {} });
    for (const section of this.sections.values()) section?.clearErrors?.();
  };

  readonly submit = () => void this.submitTo((...sent) => this.design.send?.(...sent));

  /**
   * For a second way to save, such as a draft: the same checks, then this in place of `send`. It may run after answers that
   * the tap came before, so it reads what they change by `latest()` or from the presenter.
   */
  readonly submitTo = async (send: NonNullable<FormDesign<Values, Results>['send']>) => {
    if (this.busy) return;
    this.busy = true;
    try {
      if (this.page) Keyboard.dismiss();
      if (this.loads?.lacks() && !(await this.confirmLoads(() => this.submitTo(send)))) return;
      const results: Partial<Results> = {};
      for (const { names, section } of this.turns()) {
        if (!this.passes(names, results)) return;
        const handle = section && this.sections.get(section);
        if (!section || !handle) continue;
        const result = await handle.validateAndGet();
        if (result === undefined || result === null || result === false) return this.refuse({}, section);
        results[section] = result as Results[keyof Results];
      }
      const sent = send(this.latest(), results, this);
      if (!(sent instanceof Promise)) return;
      this.state.set({ sending: true });
      await sent;
    } catch (thrown) {
      displayError(unexpected(thrown).error);
    } finally {
      this.busy = false;
      this.state.set({ sending: false });
    }
  };

  /** An answer can change what is checked and sent, so it comes first. Nothing is sent once the screen has closed. */
  private async confirmLoads(retry: () => unknown) {
    this.state.set({ sending: true });
    const confirmed = await this.loads?.confirm();
    if (!this.loads || !confirmed) return false;
    if (!confirmed.success) handleError(confirmed.error, () => this.loads && retry());
    return confirmed.success;
  }

  /** The checks, cut where a section has its turn. */
  private turns(): { names: (keyof Values)[]; section?: keyof Results }[] {
    const names = namesOf<Values>(this.design.checks ?? {});
    const sections = Object.entries<Section<unknown>>(this.design.sections ?? {});
    const placeOf = (before?: string) => (names.includes(before as keyof Values) ? names.indexOf(before as keyof Values) : names.length);
    const cuts = sections.map(([name, { before }]) => ({ section: name as keyof Results, at: placeOf(before) })).sort((one, other) => one.at - other.at);
    return [...cuts, { section: undefined, at: names.length }].map(({ section, at }, turn) => ({ section, names: names.slice(cuts[turn - 1]?.at ?? 0, at) }));
  }

  private passes(names: (keyof Values)[], results: Partial<Results>) {
    const { faults = 'fields', alertTitle = strings('Error') } = this.design;
    const errors: Errors<Values> = {};
    for (const name of names) {
      const fault = this.check(name, this.latest(), results);
      if (!fault) continue;
      const alerts = faults === 'alert' || fault.title !== undefined;
      if (alerts && namesOf(errors).length) break;
      errors[name] = fault.message;
      if (alerts) {
        showSingleActionAlertDialog(fault.title ?? alertTitle, fault.message, strings('ok'));
        this.refuse(errors, name, true);
        return false;
      }
      if (faults === 'first') break;
    }
    const [first] = namesOf<Values>(errors);
    if (first) this.refuse(errors, first);
    else this.state.set({ errors });
    return !first;
  }

  private refuse(errors: Errors<Values>, first: keyof Values | keyof Results, alerted = false) {
    const place = this.places.get(first);
    this.state.set({ errors: alerted ? {} : errors });
    if (this.page) this.page.showFault(place);
    else if (!alerted && !this.design.onRefused) place?.focus();
    this.design.onRefused?.(errors);
  }

  private check(name: keyof Values, values: Values, results: Partial<Results> = {}): { title?: string; message: string } | undefined {
    const check = this.design.checks?.[name] as ((value: unknown, values: Values, sections: Partial<Results>) => Fault) | undefined;
    const fault = check?.(values[name], values, results);
    if (!fault) return undefined;
    if (typeof fault === 'string') return { message: fault };
    if ('message' in fault) return fault;
    return fault.isValid ? undefined : { message: fault.error ?? '' };
  }
}

const namesOf = <Values>(some: { [Name in keyof Values]?: unknown }) => Object.keys(some) as (keyof Values)[];
