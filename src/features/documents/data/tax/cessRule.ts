type Names = { amount: number; quantity: number };

/**
 * The value of a product's cess rule: numbers, the two names, + - * /, a leading minus and brackets. The rule comes from
 * outside, so it is read and never run. Anything else in it, or a result that is no finite number, is no cess.
 */
export function evaluateCess(rule: string, names: Names): number | undefined {
  const tokens = rule.match(/\d+\.?\d*|\.\d+|[a-z]+|\S/g) ?? [];
  let position = 0;
  const take = (token: string) => tokens[position] === token && ++position > 0;

  function sum(): number {
    let value = product();
    while (true) {
      if (take('+')) value += product();
      else if (take('-')) value -= product();
      else return value;
    }
  }

  function product(): number {
    let value = factor();
    while (true) {
      if (take('*')) value *= factor();
      else if (take('/')) value /= factor();
      else return value;
    }
  }

  // What can't be read is NaN, which no operation turns into a number again.
  function factor(): number {
    if (take('-')) return -factor();
    if (take('amount')) return names.amount;
    if (take('quantity')) return names.quantity;
    if (!take('(')) return Number(tokens[position++]);
    const value = sum();
    return take(')') ? value : Number.NaN;
  }

  if (tokens.length > mostTokens) return undefined;
  const value = sum();
  return position === tokens.length && Number.isFinite(value) ? value : undefined;
}

/** Far more than any rule has, and far fewer than the brackets that would exhaust the stack. */
const mostTokens = 1000;
