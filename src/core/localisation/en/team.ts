/** The members of an organisation, their roles, and user management. */
export const team = {
  Admin: 'Admins',
  owner: 'Owner',
  add_members: 'Add members',
  add_admins: 'Choose admins',
  no_admins_available: 'There are no admins yet.',
  no_members_available: 'There are no members yet.',
  'No Contact Found': 'Nobody to choose',
  create_first_contact_for_admin_or_member: 'People in your phone’s contacts show here once they have signed up with the same number or email address.',
  Invite: 'Invite',
  attendance_group_missed: 'The new members were added to the organization, but not to its attendance group.',

  title_permission_list: 'Access',
  label_permissions: 'Role in each app',
  title_set_permission: 'Choose a role',
  label_remove_user_from_this_module: 'Remove from this app',
  remove_from_organisation: 'Remove from the organization',
  label_no_access: 'No access',

  'User Management': 'Users',
  add_user: 'New user',
  edit_user: 'Edit user',
  enter_first_name_msg: 'Enter the first name',
  enter_last_name_msg: 'Enter the last name',
  enter_email_msg: 'Enter the email address',
  // Sales and Console are names of the suite’s apps
  zelkora_sales: 'Sales',
  console: 'Console',
  user_role: 'Role',
  select_role: 'Choose a role',
  erp_role_error: 'Choose a role for Radoz, or switch it off.',
  sales_role_error: 'Choose a role for Sales, or switch it off.',
  people_role_error: 'Choose a role for People, or switch it off.',
  user_delete_alert_message: 'Remove this user from the organization?',
  setting_missing_title: 'This cannot be saved',
  setting_missing: 'This version of the app was made without the setting {name}. Please tell whoever provides the app.',

  // Roles that people from outside can have
  guest_role: '{role} (Guest)',
  guest_user_role: 'Guest User - {role}',
} as const;
