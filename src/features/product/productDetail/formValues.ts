/** An account or a tax. */
export interface Named {
  code: string;
  name?: string | null;
}

export const named = (code?: string | null, name?: string | null): Named | undefined => (code ? { code, name } : undefined);

/** A decimal goes out as it was typed; an empty field, or a point alone, as 0. */
export const orZero = (decimal?: number | string | null) => (decimal && Number.isFinite(Number(decimal)) ? decimal : 0);
