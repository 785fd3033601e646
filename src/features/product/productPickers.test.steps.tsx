import { opener } from '@/../suite/steps';
import { productFormScreens } from './routes';

/** Opens one of the form's screens above an empty one. */
export const open = await opener(productFormScreens);
