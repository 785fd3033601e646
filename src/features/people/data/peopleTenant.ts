import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { rememberSession } from '@/core/session/rememberSession';
import { TokenManager } from '@/core/session/TokenManager';
import { PeopleApiClient } from './PeopleApiClient';

/** Keeps for the session how the HR service knows the organisation. Where it refuses, it doesn't; after any other failure the former answer holds. */
export async function loadPeopleTenant(): Promise<Result<unknown>> {
  const isSameSession = rememberSession();
  const answer = await new PeopleApiClient().getPeopleTenant();
  const known = noneIfRefused(answer, null);
  if (isSameSession() && known.success) TokenManager.shared().setPeopleTenant(known.data?.tenant ?? null);
  return answer;
}

/** The home loads it without a word when that fails, so whoever depends on it asks first. */
export const confirmPeopleTenant = async () => (TokenManager.shared().getPeopleTenant() === undefined ? loadPeopleTenant() : answered(undefined));
