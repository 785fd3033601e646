/** Runs in the page: the texts in view that are cut, broken within a word, or lie over one another. */
export function cutTexts(): string[] {
  // A set, because the same text can be met in several rectangles and should be reported once.
  const found = new Set<string>();
  const drawn: { text: string; element: Element; rect: DOMRect }[] = [];
  // Tries three points at mid-height. One that hits the element, something in it or something
  // around it is enough, so a partly covered text still counts.
  const isSeen = ({ left, width, top, height }: DOMRect, element: Element) =>
    [0.1, 0.5, 0.9].some((part) => {
      const hit = document.elementFromPoint(left + width * part, top + height / 2);
      return !!hit && (element.contains(hit) || hit.contains(element));
    });

  const measure = document.createElement('canvas').getContext('2d');
  function lookAtHint(field: HTMLInputElement) {
    const { font, paddingLeft, paddingRight } = getComputedStyle(field);
    if (!measure || field.value || !field.placeholder || !isSeen(field.getBoundingClientRect(), field)) return;
    measure.font = font;
    // The room for a hint is the field's inner width without its padding: 200 wide with 12 on each
    // side leaves 176, so a hint of 180 is cut by 4.
    const beyond = measure.measureText(field.placeholder).width - (field.clientWidth - Number.parseFloat(paddingLeft) - Number.parseFloat(paddingRight));
    if (beyond > 0) found.add(`hint cut by ${Math.ceil(beyond)}: ${field.placeholder}`);
  }

  function lookAtText(node: Node) {
    const element = node.parentElement;
    const text = node.textContent?.trim();
    // Text that is blank, hidden or covered is passed over before anything is measured.
    if (!element || !text || !element.checkVisibility() || !isSeen(element.getBoundingClientRect(), element)) return;
    const box = element.closest<HTMLElement>('[dir]') ?? element;
    if (box.scrollWidth > box.clientWidth + 1 && getComputedStyle(box).textOverflow === 'ellipsis') found.add(`cut: ${text}`);
    else if (box.scrollHeight > box.clientHeight + 2 && getComputedStyle(box).webkitLineClamp !== 'none') found.add(`cut: ${text}`);
    const range = document.createRange();
    // Hyphens, slashes and dashes end a word here, so a line break after one of them isn't
    // reported.
    for (const { index, 0: word } of (node.textContent ?? '').matchAll(/[^\s\-/–—]+/g)) {
      range.setStart(node, index);
      range.setEnd(node, index + word.length);
      // Tops are rounded to steps of 8, so that small shifts within a line don't count as two.
      // Tops of 24 and 26 both give 3, while 24 and 44 give 3 and 6.
      const lines = new Set([...range.getClientRects()].map(({ top }) => Math.round(top / 8)));
      if (lines.size > 1) found.add(`broken word: ${word} in ${text}`);
    }
    range.selectNodeContents(node);
    const edge = element.closest('[role=button], button')?.getBoundingClientRect();
    for (const rect of range.getClientRects()) {
      if (rect.width && isSeen(rect, element)) drawn.push({ text, element, rect });
      if (rect.right > innerWidth + 1 && isSeen(rect, element)) found.add(`beyond the edge: ${text}`);
      if (edge && (rect.left < edge.left - 1 || rect.right > edge.right + 1)) found.add(`wider than its button: ${text}`);
    }
  }

  // Texts in different dialogs, or in a dialog and the page behind it, may lie over one another,
  // so only those of the same layer are compared.
  const layerOf = (element: Element) => element.closest('[aria-modal=true], [role=dialog], [role=alertdialog]');
  function compare(one: (typeof drawn)[number], other: (typeof drawn)[number]) {
    if (one.element === other.element || layerOf(one.element) !== layerOf(other.element)) return;
    const across = Math.min(one.rect.right, other.rect.right) - Math.max(one.rect.left, other.rect.left);
    const down = Math.min(one.rect.bottom, other.rect.bottom) - Math.max(one.rect.top, other.rect.top);
    // Line boxes often touch a little, so an overlap needs more than 6 pixels in height and more
    // than 1 in width.
    if (across > 1 && down > 6) found.add(`over one another: ${one.text} / ${other.text}`);
  }

  for (const field of document.querySelectorAll<HTMLInputElement>('input[placeholder]')) lookAtHint(field);
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  for (let node = walker.nextNode(); node; node = walker.nextNode()) lookAtText(node);
  // Each pair is compared once, as only the later texts are taken. All texts must have been looked
  // at by then.
  for (const [place, one] of drawn.entries()) for (const other of drawn.slice(place + 1)) compare(one, other);
  return [...found];
}
