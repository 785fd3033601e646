import { cloneElement, isValidElement, type ReactNode } from 'react';

type Props = Record<string, unknown>;
type Handler = (...values: unknown[]) => unknown;

/**
 * What a row draws, kept until it would look different. A screen that is drawn again hands new functions to all its rows;
 * those that answer the user (`onPress` …) are only called, so the drawn row calls the newest instead of being drawn for them.
 */
export class SteadyContent {
  private drawn: ReactNode;
  private handlers: Handler[] = [];
  private readonly calls: Handler[] = [];

  /** Answers what to draw: the same as before, unless something about it has changed. */
  of(content: ReactNode) {
    const handlers: Handler[] = [];
    const drawn = this.withCalls(content, handlers);
    if (!isSame(this.drawn, drawn)) this.drawn = drawn;
    return { drawn: this.drawn, handlers };
  }

  answerWith(handlers: Handler[]) {
    this.handlers = handlers;
  }

  private withCalls(part: ReactNode, handlers: Handler[]): ReactNode {
    if (Array.isArray(part)) return part.map((one) => this.withCalls(one, handlers));
    if (!isValidElement<Props>(part)) return part;
    const { children, ...props } = part.props;
    const changed = this.callsOf(props, handlers);
    const inside = this.withCalls(children as ReactNode, handlers);
    return cloneElement(part, changed, ...(Array.isArray(inside) ? inside : inside === undefined ? [] : [inside]));
  }

  /** What changes of an element's props, or of a prop that holds several functions. */
  private callsOf(values: Props, handlers: Handler[]) {
    const changed: Props = {};
    for (const [name, value] of Object.entries(values)) {
      if (typeof value === 'function' && /^on[A-Z]/.test(name)) changed[name] = this.call(handlers.push(value as Handler) - 1);
      else if (isValidElement(value)) changed[name] = this.withCalls(value, handlers);
      else if (isPlain(value) && !Array.isArray(value) && Object.values(value).some((one) => typeof one === 'function')) {
        const calls = this.callsOf(value, handlers);
        if (Object.keys(calls).length) changed[name] = { ...value, ...calls };
      }
    }
    return changed;
  }

  private call(place: number) {
    this.calls[place] ??= (...values) => this.handlers[place]?.(...values);
    return this.calls[place];
  }
}

function isSame(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (isValidElement(one) && isValidElement(other)) return one.type === other.type && one.key === other.key && isSame(one.props, other.props);
  if (!isPlain(one) || !isPlain(other)) return false;
  const names = Object.keys(one);
  return names.length === Object.keys(other).length && names.every((name) => name in other && isSame(one[name], other[name]));
}

/** An object or an array as they come from servers and are written in place. */
function isPlain(value: unknown): value is Props {
  if (typeof value !== 'object' || value === null || isValidElement(value)) return false;
  const kind = Object.getPrototypeOf(value);
  return kind === Object.prototype || kind === Array.prototype;
}
