import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Store, useStore } from '@/core/screen/Store';

/** Lets one read through and then pauses, until `resume` or the screen's return to the top. A camera can read twice between two drawings. */
export function useOneRead() {
  const [gate] = useState(() => new Store({ paused: false }));
  const { paused } = useStore(gate);
  const isOnTop = useIsFocused();
  useEffect(() => gate.set({ paused: !isOnTop }), [gate, isOnTop]);

  const admits = () => {
    if (gate.get().paused) return false;
    gate.set({ paused: true });
    return true;
  };
  return { paused, admits, resume: () => gate.set({ paused: false }) };
}
