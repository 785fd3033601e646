/*
 * Holds the depreciation fields that forms share, and converts them from and to their stored
 * shape.
 */
import type { Amount } from '@/core/format/money';
import { CONVENTION_METHOD_TYPE, type Convention, DEPRECIATION_METHOD_TYPE, type Depreciated, type DepreciationMethod } from '../data/fixedAssets/fixedAssets';

/** What the forms of a group and of an asset have in common. */
export interface MethodValues {
  method?: DepreciationMethod;
  convention?: Convention;
  /** As typed, or as stored. */
  rate: string | number;
}

export const methods = Object.keys(DEPRECIATION_METHOD_TYPE) as DepreciationMethod[];
export const conventions = Object.keys(CONVENTION_METHOD_TYPE) as Convention[];

export const isStraight = ({ method }: MethodValues) => method === 'STRAIGHT_LINE';
/**
 * A rate of 15 gives '6.67', which is 100 / 15 to two places. Zero, negative, empty or non-numeric
 * rates give '0', which avoids Infinity and NaN.
 */
export const effectiveLife = (rate: Amount) => (Number(rate) > 0 ? (100 / Number(rate)).toFixed(2) : '0');

/**
 * A stored method or convention outside the known keys becomes undefined, as if not chosen.
 */
export const methodValuesOf = (stored: Depreciated = {}): MethodValues => ({
  method: methods.find((method) => method === stored.depreciationMethod),
  convention: conventions.find((convention) => convention === stored.depreciationConvention),
  rate: stored.depreciationRate ?? '',
});

/**
 * Spreading false adds nothing, so a convention and rate left over from a straight-line choice
 * aren't sent with another method.
 */
export const methodBody = (values: MethodValues): Depreciated => ({
  depreciationMethod: values.method,
  ...(isStraight(values) && { depreciationConvention: values.convention, depreciationRate: values.rate, effectiveLife: effectiveLife(values.rate) }),
});
