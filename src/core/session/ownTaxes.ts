import { taxesIn } from '../constants/countryRules';
import { TokenManager } from './TokenManager';

/** How the organisation's documents are taxed. */
export const ownTaxes = () => taxesIn(TokenManager.shared().getTaxComplianceCode());
