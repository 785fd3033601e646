/*
 * Lists the settings as rows, at present just the sign-out, and joins each row to its action by
 * the item's id.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import type { IconName } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';
import { askToSignOut } from '../data/askToSignOut';
import { ActionRow } from './ActionRow';

/**
 * The ids serve three purposes: the type of `SettingsItem.id`, the keys of `actions` and the end
 * of each row's testID, here `settings_LOG_OUT`.
 */
const SETTINGS_OPTIONS = { LOGOUT: 'LOG_OUT' } as const;

interface SettingsItem {
  id: (typeof SETTINGS_OPTIONS)[keyof typeof SETTINGS_OPTIONS];
  name: string;
  icon: IconName;
}

/**
 * A function and not a constant, so the title is looked up when the screen renders and not when
 * the module loads.
 */
const getSettingsItems = (): SettingsItem[] => [{ id: SETTINGS_OPTIONS.LOGOUT, name: strings('sign_out'), icon: 'logout' }];

/** The app's own settings, which the suite's web pages open on tablets. */
export function TabletSettingsScreen() {
  const [loading, setLoading] = useState(false);
  // A new id needs an entry here as well, since the row takes its handler from `actions[id]`.
  const actions = { [SETTINGS_OPTIONS.LOGOUT]: () => askToSignOut(() => setLoading(true)) };
  return (
    <ScreenFrame title={strings('settings')} loading={loading}>
      <ScrollView contentContainerStyle={pageColumn}>
        {getSettingsItems().map(({ id, name, icon }) => (
          <ActionRow key={id} icon={{ name: icon }} iconColor={colors.black} text={name} opens={actions[id]} testID={`settings_${id}`} />
        ))}
      </ScrollView>
    </ScreenFrame>
  );
}
