import { useRef } from 'react';
import type { TextInput } from 'react-native';
import { useScreenState } from '@/core/screen/useScreenState';
import type { ValidationResult } from '../data/validators';

type Texts<Name extends string> = Record<Name, string>;

interface FormDesign<Name extends string> {
  /** One for each field. The keyboard's "next" goes through the fields in this order. */
  checks: Record<Name, (text: string, values: Texts<Name>) => ValidationResult>;
  /** Shows what is wrong with a field from the first letter on. */
  whileTyping?: boolean;
  start?: Partial<Texts<Name>>;
  /** Gets the texts once all of them are valid. Until it calls `end`, the form sends nothing else. */
  send(values: Texts<Name>, end: () => void): void;
  /** Told of what is wrong, besides the fields. */
  refuse?(errors: Partial<Texts<Name>>): void;
}

/** A short form of texts. Its errors show when it is sent, unless it says otherwise, and go when their field is changed. */
export function useForm<Name extends string>({ checks, whileTyping, start = {}, send, refuse }: FormDesign<Name>) {
  const names = Object.keys(checks) as Name[];
  const inputs = useRef<Partial<Record<Name, TextInput | null>>>({});
  const [state, update] = useScreenState(() => ({
    values: Object.fromEntries(names.map((name) => [name, (start as Partial<Texts<Name>>)[name] ?? ''])) as Texts<Name>,
    errors: {} as Partial<Texts<Name>>,
    loading: false,
  }));

  const end = () => update({ loading: false });

  function submit() {
    const { values, loading } = update({});
    if (loading) return;
    const errors = Object.fromEntries(names.map((name) => [name, checks[name](values[name], values).error])) as Partial<Texts<Name>>;
    const wrong = names.find((name) => errors[name]);
    update({ errors, loading: !wrong });
    if (!wrong) return send(values, end);
    if (refuse) refuse(errors);
    else inputs.current[wrong]?.focus();
  }

  /** Also clears the field's error. */
  function change(name: Name, text: string) {
    update((latest) => {
      const values = { ...latest.values, [name]: text };
      return { values, errors: { ...latest.errors, [name]: whileTyping ? checks[name](text, values).error : undefined } };
    });
  }

  /** What a field needs to be part of the form. */
  function field(name: Name) {
    const next = names[names.indexOf(name) + 1];
    return {
      ref(input: TextInput | null) {
        inputs.current[name] = input;
      },
      value: state.values[name],
      error: state.errors[name],
      onChange: (text: string) => change(name, text),
      returnKeyType: next ? ('next' as const) : ('go' as const),
      submitBehavior: next ? ('submit' as const) : ('blurAndSubmit' as const),
      onSubmitEditing: () => (next ? inputs.current[next]?.focus() : submit()),
    };
  }

  return { loading: state.loading, values: state.values, field, change, submit, end };
}
