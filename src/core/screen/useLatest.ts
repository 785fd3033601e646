import { useEffect, useRef, useState } from 'react';

/** For what is made once, such as a gesture's handlers, and needs the props of the newest drawing. Not to be called while drawing. */
export function useLatest<Value>(value: Value): () => Value {
  const latest = useRef(value);
  useEffect(() => {
    latest.current = value;
  });
  const [read] = useState(() => () => latest.current);
  return read;
}
