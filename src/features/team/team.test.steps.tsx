import { isAt, opener } from '@/../suite/steps';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { teamScreens } from './routes';

// The screens of members and users as a user goes through them.

const show = await opener(teamScreens);

export async function open<Name extends RouteName>(name: Name, params?: RouteParams<Name>) {
  show(name, params);
  await isAt(name);
}

export const refusal = { status: 400, body: { message: 'Not now.' } };
