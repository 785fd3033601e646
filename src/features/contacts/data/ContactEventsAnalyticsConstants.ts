/*
 * Gathers the analytics names for contacts: `Name` is built from both tables, `Action` holds the
 * tapped ones only.
 */
import { namedAsKeys } from '@/core/analytics/events';

const actions = { nameTCTapped: 'Show_Name_Screen', addContactTCTapped: 'Enter_ContactCode_Tapped' } as const;

const plainEvents = { createContact: '', updateContact: '', deleteContact: '' };

export const ContactEventsAnalyticsConstants = { Name: namedAsKeys({ ...actions, ...plainEvents }), Action: actions } as const;
