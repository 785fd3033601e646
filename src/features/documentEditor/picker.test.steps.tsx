import { openAmong } from '@/../suite/steps';
import { navigationRef } from '@/core/navigation/navigation';
import type { RouteName, RouteParams, ScreenTable } from '@/core/navigation/routes';
import { documentEditorScreens } from './routes';

// Ahead of the tests, whose time would otherwise run while the screens are compiled.
await Promise.all(Object.values(documentEditorScreens).map((picker) => picker.load?.()));

/** Opens one of the editor's screens above an empty one. */
export function openPicker<Name extends RouteName>(name: Name, params: RouteParams<Name>, others: ScreenTable = {}) {
  openAmong({ ...documentEditorScreens, ...others }, name, params);
}

/** The functions through which the topmost screen would answer. */
export const topParams = () => navigationRef.getCurrentRoute()?.params as Record<string, (...values: unknown[]) => void>;
