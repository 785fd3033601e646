/** For browsers: a frame outside of the window, as wide as A4, once it has loaded the page. No script of the page runs. */
export function hiddenFrame(html: string): Promise<HTMLIFrameElement> {
  const frame = document.createElement('iframe');
  frame.setAttribute('sandbox', 'allow-same-origin allow-modals');
  frame.setAttribute('aria-hidden', 'true');
  frame.tabIndex = -1;
  frame.style.cssText = 'position: fixed; top: 0; left: -2000px; width: 794px; height: 1123px; border: none';
  frame.srcdoc = html;
  return new Promise((loaded) => {
    frame.onload = () => loaded(frame);
    document.body.append(frame);
  });
}
