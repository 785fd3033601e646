/*
 * Route component that runs the shared item search page by page.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { ItemSearch } from './ItemSearch';

export const SearchItemPaginationScreen = ({ route }: ScreenProps<'SearchItemPaginationScreen'>) => <ItemSearch params={route.params} paged />;
