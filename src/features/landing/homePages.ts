import { type ComponentType, createContext, type Ref } from 'react';
import type { ScreenProps } from '@/core/navigation/routes';

export type HomeNavigation = Pick<ScreenProps<'LandingScreen'>['navigation'], 'navigate' | 'push' | 'addListener' | 'isFocused'>;

export interface HomePageProps {
  navigation: HomeNavigation;
}

/** What the home asks of the profile page. */
export interface ProfilePage {
  /** Loads the user anew. */
  callApi(): void;
}

interface Pages {
  shop?: ComponentType<HomePageProps>;
  profile?: ComponentType<HomePageProps & { ref?: Ref<ProfilePage> }>;
}

/** The pages of the home that other features own and that no route opens. A tab without a page is not drawn. */
export const HomePages = createContext<Pages>({});
