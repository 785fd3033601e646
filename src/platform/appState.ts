import { AppState } from 'react-native';

/** Whether the user looks at the app. A browser's hidden page counts as the background. */
export const appState = {
  current: (): string => AppState.currentState,
  onChange: (listener: (state: string) => void): { remove(): void } => AppState.addEventListener('change', listener),
};
