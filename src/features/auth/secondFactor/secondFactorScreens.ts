// One piece to load: what two of them had in common, such as the generator of codes, would be loaded at every start.
export { TwoFAOTPScreen } from './TwoFAOTPScreen';
export { TwoFAScreen } from './TwoFAScreen';
