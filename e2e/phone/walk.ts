/*
 * Plays one line of the tour from a fresh suite to the screen it ends on, and gathers faults
 * instead of throwing them. The data a line asks for is filled in before the visit begins, then
 * its steps are taken in order, and the last screen is searched for leftovers. That search is left
 * out when a step fails, since the failure already tells why.
 */
import type { Suite } from '../../suite/suite';
import { demoOf } from '../guide/Demo';
import type { Way } from '../guide/way';
import { isLoader, textOf, type View } from './NativeViews';
import { PhonePage } from './PhonePage';
import { PhoneVisit } from './PhoneVisit';
import type { Setup } from './phone';

/** Walks a line on a phone that has just been switched on. Answers what went wrong. */
export async function walk({ setting, steps }: Way, suite: Suite, build: Pick<Setup, 'system' | 'bundle'>) {
  // One suite serves many lines, so what the line before changed has to go first.
  suite.reset();
  const demo = demoOf(suite, setting.person);
  for (const fill of setting.given) await fill(demo);
  const visit = new PhoneVisit(build, demo, setting);
  const faults: string[] = [];
  try {
    for (const step of steps) await visit.take(step);
    faults.push(...(await leftOf(visit)));
  } catch (failure) {
    faults.push((failure as Error).message);
  }
  // A failure can come before there is a phone. Its own faults are read after it is switched off,
  // and are put first.
  visit.phone?.switchOff();
  return [...(visit.phone?.faults ?? []), ...faults];
}

/**
 * An image, a web view, a camera or a map counts as content even without any text.
 */
const showsSomething = (view: View) => !!textOf(view).trim() || /Image|WebView|ExpoCamera|Map/.test(view.name);

/** What a screen that has come to rest must not show. */
async function leftOf({ phone, setting: { allowed } }: PhoneVisit) {
  // Also what an alert covers.
  const seen = new PhonePage(phone, () => phone.views.drawn.map((view) => [view]));
  const [loaders, retries, contents] = [seen.where(isLoader), seen.getByTestId(/^(tryAgain|noInternetAlert)$/), seen.where(showsSomething)];
  const faults = [];
  if (!(await contents.count())) faults.push('The screen is empty.');
  if (!allowed.includes('loader') && (await loaders.count())) faults.push('A loader is left.');
  if (!allowed.includes('failure') && (await retries.count())) faults.push('The screen could not be loaded or drawn.');
  return faults;
}
