import { strings } from '@/core/localisation/strings';
import { settings } from '@/core/settings';
import { alert } from '@/platform/alert';

type PasswordSetting = Extract<keyof typeof settings, `${string}_INITIAL_PASSWORD`>;

/** The password that a new person starts with. A build without it can't save them: the user is told, and nothing is answered. */
export function requireInitialPassword(name: PasswordSetting): string | undefined {
  if (!settings[name]) alert(strings('setting_missing_title'), strings('setting_missing', { name }));
  return settings[name] || undefined;
}
