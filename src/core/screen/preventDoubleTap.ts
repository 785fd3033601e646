/** Runs the handler on the first tap and ignores those that follow one another within the window, however long the series lasts. */
export function preventDoubleTap(handler: () => void, window = 800) {
  let busy = false;
  let timer: ReturnType<typeof setTimeout>;
  return () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      busy = false;
    }, window);
    if (busy) return;
    busy = true;
    handler();
  };
}
