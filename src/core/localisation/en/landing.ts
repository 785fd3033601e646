/**
 * Labels the tabs, the home page with its groups of apps, the organization pages and the update
 * prompt. Index.ts spreads this table into one flat object after expenses and goodsForm, so a key
 * repeated from those would silently replace their text. Keys are case-sensitive: contacts and
 * Contacts are two entries, though both read "Contacts". The caller picks between variants: member
 * for exactly 1 and member_count otherwise, so 3 gives "3 members"; the setup message by whether
 * the reader can complete the details; the update message by app store. The line break inside
 * apps_hint is part of the text.
 */
export const landing = {
  // Tabs
  store: 'Shop',
  home: 'Home',
  profile: 'Profile',

  // Session
  session_timeout: 'Your session has ended',
  logged_out: 'You have been signed out. Please sign in again to go on.',

  // Groups of apps
  // Radoz and People are names of the suite’s apps
  zelkora_books: 'Radoz',
  run_your_business_msg: 'Run your business',
  accounting: 'Accounting',
  track_your_business_accounting_msg: 'Keep track of your books',
  zelkora_people: 'People',
  run_your_people_msg: 'Look after your team',
  organisation_administration: 'Organization',
  manage_your_organisation: 'Manage your organization',
  book_keeper: 'Bookkeeper',
  manage_your_team_and_clients: 'Manage your team and clients',
  Apps: 'Apps',
  apps_sub_title: 'More tools for your business',

  // What the home says of itself
  menu: 'Menu',
  open_menu: 'Open the menu',
  show_more: 'Show more',
  show_less: 'Show less',
  apps_not_loaded: 'Your apps could not be loaded',
  crm_has_own_pages: 'Sales has pages of its own.',
  open_crm: 'Open Sales',
  organisation_left: 'You no longer belong to {name}.',
  nothing_to_open: 'There is nothing to open here. The menu has your other apps and organizations.',

  // The first visit: a short sentence over a card's heading, beside a small button
  guideline_books: 'Your daily work starts here. The menu has more apps.',
  guideline_people: 'Your working hours, time off and pay are here.',
  guideline_organisation: 'Keep your details up to date and invite colleagues here.',
  guideline_next: 'Next',
  guideline_done: 'Got it',
  guideline_skip: 'Skip the tips',

  // Apps
  team: 'Team',
  client: 'Clients',
  /** The chip of an organization that a bookkeeper looks after. */
  client_organization: 'Client',
  quotations: 'Quotations',
  sales_order: 'Sales order',
  sales_orders: 'Sales orders',
  invoices: 'Invoices',
  products: 'Products',
  Warehouse: 'Warehouses',
  expenses: 'Expenses',
  purchase_orders: 'Purchase orders',
  purchase_invoices: 'Bills',
  document_scanner: 'Document scanner',
  deposits: 'Deposits',
  contacts: 'Contacts',
  pick: 'Pick, pack and ship',
  document_designer: 'Document designer',
  Contacts: 'Contacts',
  crm_segment: 'Segments',
  Deals: 'Deals',
  activities: 'Activities',
  attendance: 'Attendance',
  eleaves: 'Leave',
  expense_claims: 'Expense claims',
  payroll: 'Payroll',
  paystub: 'Pay stubs',
  hiring: 'Hiring',
  shifts: 'Shifts',
  chart_of_accounts: 'Chart of accounts',
  profit_and_loss: 'Profit and loss',
  balance_sheet: 'Balance sheet',
  trail_balance: 'Trial balance',
  opening_balance: 'Opening balance',
  journal_entries: 'Journal entries',
  credit_notes: 'Credit notes',
  debit_notes: 'Debit notes',
  gst: 'GST',
  tax: 'Tax',
  org_info: 'Organization info',
  users: 'Users',
  mrp_title: 'Manufacturing',
  'Stock Management': 'Stock management',
  'Shipment tracking': 'Shipment tracking',
  fixed_assets: 'Fixed assets',

  // Choices before an app opens
  Quotation: 'Quotation',
  'Sales Invoice': 'Sales invoice',
  'Purchase Order': 'Purchase order',
  scan_to_bill: 'Scan to bill',
  scan_to_bill_description: 'Turn a paper bill into one in your books',
  scan_to_purchase_order: 'Scan to purchase order',
  scan_to_po_description: 'Turn a paper order into a purchase order',
  universal_scanner: 'Scanner',
  scan_to_inventory: 'Scan to inventory',
  scan_to_inventory_desc: 'Scan a product to adjust, transfer or count its stock',

  // Organizations
  organisation: 'Organization',
  new_organisation: 'New organization',
  member: '1 member',
  // For every other number
  member_count: '{count} members',
  members: 'Members',
  start_your_first_organisation: 'Create your first organization to get started',
  create_organisation: 'Create organization',
  setup: 'Set up',
  setup_organisation: 'Set up your organization',
  setup_organisation_message: 'Some details of your organization are missing. Complete them to use all apps.',
  setup_organisation_message_for_user: 'Some details of your organization are missing. Ask its owner or an administrator to complete them.',

  // Web pages
  web_page_not_loaded: 'This page could not be loaded. Please check your connection.',

  // Update
  force_update_header: 'A new version is here',
  force_update_message_and: 'Update the app from the Play Store to go on with the newest features and fixes.',
  force_update_message_ios: 'Update the app from the App Store to go on with the newest features and fixes.',
  maybe_later: 'Maybe later',

  // In a bubble under the menu, over the names of the three apps
  apps_hint: 'Here are all the essential modules you\nhave at your hands to turbocharge your business.',
  hide_companies: 'Hide Company',
  change_company: 'Change Company',
  update_now: 'Update Now',
} as const;
