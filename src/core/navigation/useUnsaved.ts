import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { showAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { isSameInput } from '@/core/screen/isSameInput';
import { useLatest } from '@/core/screen/useLatest';
import { device } from '@/platform/device';
import { useCloseScreen } from './navigation';
import { type Screen, useHeldSwipe } from './useOwnBack';

type Question = (leave: () => void) => void;

interface Input {
  isChanged(): boolean | undefined;
  ask?: Question;
}

/** What the user has entered, and on which screen. */
const inputs = new Set<{ screen: Screen; read(): Input }>();

const changedInputs = (on?: Screen) => [...inputs].flatMap(({ screen, read }) => (on && on !== screen ? [] : read())).filter(({ isChanged }) => isChanged());

/** Whether any screen holds what the user has entered, also one that lies below others. */
export const holdsInput = () => changedInputs().length > 0;

const askToDiscard: Question = (leave) => showAlertDialog(strings('alert'), strings('msg_discard_changes'), strings('yes'), strings('no'), leave);

/**
 * Tells the screen what the user would lose with it: while `isChanged`, back asks first. `ask` is a question of the
 * screen's own, in place of the common one. `useForm` calls it by itself.
 */
export function useUnsaved(isChanged: Input['isChanged'], ask?: Question) {
  const screen = useContext(NavigationContext);
  const latest = useLatest<Input>({ isChanged, ask });
  const [changed, note] = useState(false);
  useEffect(() => note(!!isChanged()));
  useHeldSwipe(changed);
  useEffect(() => {
    if (!screen) return;
    const input = { screen, read: latest };
    inputs.add(input);
    return () => void inputs.delete(input);
  }, [screen, latest]);
}

/** The same for input that a screen holds as one value. It starts from the first that there is, so what loads may come late. */
export function useEdited(value: unknown) {
  const [start, keep] = useState(value);
  if (start === undefined && value !== undefined) keep(value);
  useUnsaved(() => start !== undefined && !isSameInput(value, start));
}

/** The question that stands between the user and the way out: one of the screen's own before the common one. */
function questionOf(screen: Screen | undefined) {
  const changed = screen ? changedInputs(screen) : [];
  return changed.length ? (changed.find(({ ask }) => ask)?.ask ?? askToDiscard) : undefined;
}

/** The way out of a screen, by its title bar and by the device's key: `onBack`, or to close, once nothing is lost or the user agrees. */
export function useWayOut(onBack?: () => void) {
  const screen = useContext(NavigationContext);
  const close = useCloseScreen();
  const leave = () => {
    const ask = questionOf(screen);
    const out = onBack ?? close;
    if (ask) ask(out);
    else out();
  };
  const latest = useLatest({ leave, onBack });
  useEffect(() => {
    if (!screen) return;
    const key = device.onBack(() => {
      if (!screen.isFocused() || !(latest().onBack || questionOf(screen))) return false;
      latest().leave();
      return true;
    });
    return () => key.remove();
  }, [screen, latest]);
  return leave;
}
