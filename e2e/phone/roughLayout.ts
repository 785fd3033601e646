import type { View } from './NativeViews';

const line = 20;
/** What is left of the screen between the bars. */
export const pageHeight = 700;

/** Roughly how tall a view is; tells of each view inside it where it begins. Lists draw no more rows than have room. */
export function heightOf(view: View, tell: (view: View, y: number, height: number) => void = () => {}, y = 0): number {
  const { name, props, children } = view;
  const isRow = /^row/.test(String(props.flexDirection)) || /Horizontal/.test(name) || props.horizontal === true;
  let content = 0;
  for (const child of children) {
    const isApart = child.props.position === 'absolute' || child.props.display === 'none';
    const height = heightOf(child, tell, isRow || isApart ? 0 : content);
    if (!isApart) content = isRow ? Math.max(content, height) : content + height;
  }
  const own = typeof props.height === 'number' ? props.height : name === 'RCTRawText' || /TextInput/.test(name) ? line : undefined;
  const height = own ?? (/ScrollView$/.test(name) && !isRow ? pageHeight : Math.max(content, Number(props.minHeight) || 0));
  tell(view, y, height);
  return height;
}
