/*
 * Route component that runs the shared item search as one page.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { ItemSearch } from './ItemSearch';

export const SearchItemScreen = ({ route }: ScreenProps<'SearchItemScreen'>) => <ItemSearch params={route.params} paged={false} />;
