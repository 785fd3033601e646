import { createContext } from 'react';

/** Whether the form around a row is only read: its rows then look and answer like the values that they show. */
export const ReadOnly = createContext(false);
