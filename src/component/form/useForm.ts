import { useContext, useLayoutEffect, useState } from 'react';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { ScreenLoadsContext } from '@/core/screen/ScreenLoads';
import { useStore } from '@/core/screen/Store';
import { type FormDesign, FormModel, type Place, type Section, type SectionHandle } from './FormModel';

export type Form<Values extends object, Results = object> = ReturnType<typeof useForm<Values, Results>>;

/** Names a section of a form by what its `validateAndGet` answers. */
export const section = <Result>(place: Pick<Section<Result>, 'before'> = {}): Section<Result> => place;

/** The check of a field that must not stay empty. */
export const required = (message: string) => (value: unknown) => String(value ?? '').trim() === '' && message;

/** A form's values, what is wrong with them, and its one way to be sent. */
export function useForm<Values extends object, Results = object>(design: FormDesign<Values, Results>) {
  const [model] = useState(() => new FormModel(design));
  useLayoutEffect(() => model.follow(design));
  const loads = useContext(ScreenLoadsContext);
  useLayoutEffect(() => model.open(loads), [model, loads]);
  const { values, errors, sending } = useStore(model.state);
  const { change, fill, supplement, reset, latest, isChanged, showErrors, clearErrors, submit, submitTo, attachPage } = model;
  useUnsaved(() => !design.droppable && isChanged());
  const checked = Object.keys(design.checks ?? {}) as (keyof Values)[];

  /** For the view around a row or section that is at fault without a message of its own, so that it can be brought into view. */
  const place = (name: keyof Values | keyof Results) => ({ ref: (view: Place | null) => void model.places.set(name, view) });

  /** What a field needs to be part of the form. */
  const field = <Name extends keyof Values>(name: Name) => ({
    ...place(name),
    value: values[name],
    error: errors[name],
    onChange: (value: Values[Name]) => change({ [name]: value } as unknown as Partial<Values>),
  });

  /** A field of a short form of texts: the keyboard's key goes on to the next one that is checked, and submits at the last. */
  const input = <Name extends keyof Values>(name: Name) => {
    const next = checked[checked.indexOf(name) + 1];
    return {
      ...field(name),
      returnKeyType: next ? ('next' as const) : ('go' as const),
      submitBehavior: next ? ('submit' as const) : ('blurAndSubmit' as const),
      onSubmitEditing: () => (next ? model.places.get(next)?.focus() : submit()),
    };
  };

  /** What a section needs to be part of the form. One that isn't drawn has no turn. */
  const asSection = <Name extends keyof Results>(name: Name) => ({
    ref: (handle: SectionHandle<Results[Name]> | null) => void model.sections.set(name, handle),
  });

  return {
    values,
    errors,
    sending,
    field,
    input,
    place,
    section: asSection,
    change,
    fill,
    supplement,
    reset,
    latest,
    isChanged,
    showErrors,
    clearErrors,
    submit,
    submitTo,
    attachPage,
  };
}
