/**
 * What a build is made with. A browser finds every service beside the page that it loaded; a phone needs addresses,
 * each of its own or all below one, EXPO_PUBLIC_SUITE_URL.
 */
const suite = process.env.EXPO_OS === 'web' ? location.origin : (process.env.EXPO_PUBLIC_SUITE_URL ?? '');

export const settings = {
  ...addressesBelow(suite),
  ...given({
    ERP_URL: process.env.EXPO_PUBLIC_ERP_URL,
    STOCK_URL: process.env.EXPO_PUBLIC_STOCK_URL,
    SHIPMENT_URL: process.env.EXPO_PUBLIC_SHIPMENT_URL,
    FIXED_ASSET_URL: process.env.EXPO_PUBLIC_FIXED_ASSET_URL,
    ERP_WEB_UI_URL: process.env.EXPO_PUBLIC_ERP_WEB_UI_URL,
    PEOPLE_VEXA_URL: process.env.EXPO_PUBLIC_PEOPLE_VEXA_URL,
    CRM_VEXA_URL: process.env.EXPO_PUBLIC_CRM_VEXA_URL,
    CRM_VEXA_CONTACT_URL: process.env.EXPO_PUBLIC_CRM_VEXA_CONTACT_URL,
    MRP_WEB_UI_URL: process.env.EXPO_PUBLIC_MRP_WEB_UI_URL,
    WEBSITE_URL: process.env.EXPO_PUBLIC_WEBSITE_URL,
    MARKETING_FORM_URL: process.env.EXPO_PUBLIC_MARKETING_FORM_URL,
    TRANSLATION_URL: process.env.EXPO_PUBLIC_TRANSLATION_URL,
    PRINT_URL: process.env.EXPO_PUBLIC_PRINT_URL,
    NETWORK_TIME_URL: process.env.EXPO_PUBLIC_NETWORK_TIME_URL,
    MAP_LINK_URL: process.env.EXPO_PUBLIC_MAP_LINK_URL,
  }),
  /** "production" switches on what only real customers should cause, such as the marketing form. */
  BUILD_ENVIRONMENT: process.env.EXPO_PUBLIC_BUILD_ENVIRONMENT ?? 'development',
  /** The host of the suite's short links. Its web pages go there when they have lost their session. */
  SHORT_LINK_URL: process.env.EXPO_PUBLIC_SHORT_LINK_URL ?? '',
  SUPPORT_EMAIL: process.env.EXPO_PUBLIC_SUPPORT_EMAIL ?? 'support@zelkora.example',
  MIXPANEL_TOKEN: process.env.EXPO_PUBLIC_MIXPANEL_TOKEN ?? '',
  GOOGLE_WEB_CLIENT_ID: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ?? '',
  GOOGLE_IOS_CLIENT_ID: process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID ?? '',
  GOOGLE_MESSAGE_SENDER_ID: process.env.EXPO_PUBLIC_GOOGLE_MESSAGE_SENDER_ID ?? '',
  /** The three digits that the identity service expects as the `state` of each Google or Apple sign-in. */
  SOCIAL_SIGN_IN_STATE: process.env.EXPO_PUBLIC_SOCIAL_SIGN_IN_STATE ?? '100',
  /** The five digits that the CRM expects as the `state` when a Gmail mailbox is connected. */
  GMAIL_LINK_STATE: process.env.EXPO_PUBLIC_GMAIL_LINK_STATE ?? '10000',
  /** What people whom others create sign in with at first. They belong to the deployment, and are never shown or logged. */
  USER_MANAGEMENT_INITIAL_PASSWORD: process.env.EXPO_PUBLIC_USER_MANAGEMENT_INITIAL_PASSWORD ?? '',
  BOOKKEEPER_CLIENT_INITIAL_PASSWORD: process.env.EXPO_PUBLIC_BOOKKEEPER_CLIENT_INITIAL_PASSWORD ?? '',
  BOOKKEEPER_TEAM_INITIAL_PASSWORD: process.env.EXPO_PUBLIC_BOOKKEEPER_TEAM_INITIAL_PASSWORD ?? '',
};

/** The services as the suite's stand-in lays them out. Every address ends in a slash. */
export function addressesBelow(origin: string) {
  return {
    ERP_URL: `${origin}/api/`,
    STOCK_URL: `${origin}/api/`,
    SHIPMENT_URL: `${origin}/api/`,
    FIXED_ASSET_URL: `${origin}/api/fixed-assets/`,
    ERP_WEB_UI_URL: `${origin}/web/books/`,
    PEOPLE_VEXA_URL: `${origin}/web/people/`,
    CRM_VEXA_URL: `${origin}/web/crm/`,
    CRM_VEXA_CONTACT_URL: `${origin}/web/crm-contacts/`,
    MRP_WEB_UI_URL: `${origin}/web/mrp/`,
    WEBSITE_URL: `${origin}/web/site`,
    MARKETING_FORM_URL: `${origin}/outside/marketing`,
    TRANSLATION_URL: `${origin}/outside/translate`,
    PRINT_URL: `${origin}/web/print?code=`,
    NETWORK_TIME_URL: `${origin}/outside/time`,
    MAP_LINK_URL: `${origin}/outside/map`,
  };
}

function given<Values extends Record<string, string | undefined>>(values: Values) {
  return Object.fromEntries(Object.entries(values).filter(([, value]) => value)) as object;
}
