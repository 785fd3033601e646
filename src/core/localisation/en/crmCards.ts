/** Campaigns and business cards. */
export const crmCards = {
  campaigns: 'Campaigns',
  no_Campaign_found: 'There are no campaigns yet.',
  campaign_mails_read: '{read} of {sent} emails read',
  email_tracking: 'Email tracking',
  // Both stand before a date
  sent: 'Sent',
  read: 'Read',
  read_count: 'Times opened',
  card_scanner_inst: 'Scanning works best on a dark background.',
  error_card_scanning: 'The card could not be read. Lay it on a dark background in good light, and try again.',
  torch_turn_on: 'Turn the light on',
  torch_turn_off: 'Turn the light off',
  capture_picture: 'Take the picture',
} as const;
