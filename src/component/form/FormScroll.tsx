import { createContext, type ReactNode, type Ref, type RefObject, useContext, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useOwnKeyboardRoom } from '@/component/frame/KeyboardRoom';
import { useAddedInView } from '@/component/list/useAddedInView';
import { pageColumn } from '@/component/styles/baseStyles';
import { dimension } from '@/core/theme/ThemeConstants';
import { ScrollAboveKeyboard } from '@/platform/keyboard';
import { ReadOnly } from './ReadOnly';

type Measurable = Pick<View, 'measureLayout'>;
type Place = RefObject<Measurable | null>;

export interface FormScrollHandle {
  /** Brings the first field at fault into view, or else this part of the form. */
  showFault(otherwise?: Measurable | null): void;
}

interface FormScrollProps {
  ref?: Ref<FormScrollHandle>;
  /** The form whose first fault is brought into view. */
  form?: { attachPage(page: FormScrollHandle | null): void };
  style?: StyleProp<ViewStyle>;
  /** How many rows the user has added at the end. The page scrolls there for each. */
  addedRows?: number;
  /** Nothing in it can be changed. */
  readOnly?: boolean;
  children: ReactNode;
}

const Faults = createContext<Set<Place> | undefined>(undefined);

/** Whatever says what is wrong with a field calls this, so that the form can scroll to it. */
export function useFaultPlace<Element extends Measurable>(shown: boolean) {
  const place = useRef<Element>(null);
  const faults = useContext(Faults);
  useEffect(() => {
    if (!shown || !faults) return;
    faults.add(place);
    return () => void faults.delete(place);
  }, [shown, faults]);
  return place;
}

/** The page of a form that is longer than the screen. It keeps the field that is typed in above the keyboard. */
export function FormScroll({ ref, form, style, addedRows, readOnly, children }: FormScrollProps) {
  const page = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const [faults] = useState(() => new Set<Place>());
  useOwnKeyboardRoom();

  useAddedInView(page, addedRows);

  useImperativeHandle(form?.attachPage ?? ref, () => ({
    showFault(otherwise) {
      // What is wrong has only just been found out, and is drawn first.
      setTimeout(async () => {
        const shown = [...faults].map(({ current }) => current);
        const tops = await Promise.all((shown.length ? shown : [otherwise]).map((view) => topOf(view, content.current)));
        const top = Math.min(...tops);
        if (Number.isFinite(top)) page.current?.scrollTo({ y: Math.max(0, top - roomAbove), animated: true });
      });
    },
  }));

  return (
    <ScrollAboveKeyboard ref={page} keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
      <View ref={content} style={[styles.content, style, readOnly && styles.untouched]}>
        <ReadOnly value={!!readOnly}>
          <Faults value={faults}>{children}</Faults>
        </ReadOnly>
      </View>
    </ScrollAboveKeyboard>
  );
}

function topOf(view: Measurable | null | undefined, content: View | null) {
  return new Promise<number>((answer) => {
    if (!view || !content) answer(Number.POSITIVE_INFINITY);
    else
      view.measureLayout(
        content,
        (_, top) => answer(top),
        () => answer(Number.POSITIVE_INFINITY),
      );
  });
}

/** The field itself stands above what is said about it. */
const roomAbove = 120;

const styles = StyleSheet.create({
  content: { ...pageColumn, paddingBottom: dimension.verticalExtraLarge },
  untouched: { pointerEvents: 'none' },
});
