import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Zelkora',
  slug: 'zelkora',
  version: '1.0.0',
  orientation: 'default',
  icon: './assets/icon.png',
  userInterfaceStyle: 'light',
  scheme: 'zelkora',
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png', name: 'Zelkora', themeColor: '#2C1F47' },
};

export default config;
