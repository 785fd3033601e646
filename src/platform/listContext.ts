import { type ComponentType, Fragment, type ReactNode } from 'react';

/** Keeps the lists in a modal from passing for parts of the list whose row has opened it. On phones `Modal` sees to that itself. */
export const OutsideLists: ComponentType<{ children: ReactNode }> = Fragment;
