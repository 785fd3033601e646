/*
 * Gathers the tax layouts of eleven countries in one table, keyed by upper-case country code, so
 * that the layout for an organisation is found by a look-up instead of a chain of conditions. The
 * layouts all work on the same `TaxRegistration` type.
 */
import type { TaxLayout } from '@/component/TaxForm/TaxLayout';
import type { TaxComplianceCode } from '@/core/constants/AppConstants';
import type { TaxRegistration } from '../data/TaxRegistration';
import { TaxLayoutAustralia } from './TaxLayoutAustralia';
import { TaxLayoutCanada } from './TaxLayoutCanada';
import { TaxLayoutIndia } from './TaxLayoutIndia';
import { TaxLayoutIndonesia } from './TaxLayoutIndonesia';
import { TaxLayoutMalaysia } from './TaxLayoutMalaysia';
import { TaxLayoutNewZealand } from './TaxLayoutNewZealand';
import { TaxLayoutPhilippines } from './TaxLayoutPhilippines';
import { TaxLayoutSingapore } from './TaxLayoutSingapore';
import { TaxLayoutUAE } from './TaxLayoutUAE';
import { TaxLayoutUK } from './TaxLayoutUK';
import { TaxLayoutUS } from './TaxLayoutUS';

/**
 * `Uppercase` turns a code such as 'my' into 'MY'. The `Record` below needs an entry for each
 * member of this union, so a code without a layout does not compile.
 */
type TaxCountry = Uppercase<TaxComplianceCode>;

/** What each country asks for, by the code of the organisation's country. */
export const taxLayouts: Record<TaxCountry, TaxLayout<TaxRegistration>> = {
  MY: TaxLayoutMalaysia,
  IN: TaxLayoutIndia,
  US: TaxLayoutUS,
  ID: TaxLayoutIndonesia,
  AE: TaxLayoutUAE,
  AU: TaxLayoutAustralia,
  PH: TaxLayoutPhilippines,
  SG: TaxLayoutSingapore,
  CA: TaxLayoutCanada,
  NZ: TaxLayoutNewZealand,
  UK: TaxLayoutUK,
};
