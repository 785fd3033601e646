import { Text } from 'react-native';
import { ScreenFrame } from '@/component/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import type { HomeNavigation } from '../homePages';
import type { PageType } from '../landing/PageType';

interface AppsScreenProps {
  navigation: HomeNavigation;
  /** The page of the home that is on view. */
  viewType: PageType;
  refreshProfileScreen(): void;
}

export function AppsScreen(_: AppsScreenProps) {
  return (
    <ScreenFrame title={strings('home')}>
      <Text>The apps are on their way.</Text>
    </ScreenFrame>
  );
}
