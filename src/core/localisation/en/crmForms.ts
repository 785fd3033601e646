export const crmForms = {
  edit_deal: 'Edit deal',
  select_contact: 'Select a contact',
  select_organisation: 'Select an organization',
  select_deal: 'Select a deal',
  deal_name: 'Deal name',
  deal_name_hint: 'What is the deal about?',
  organization: 'Organization',
  sub_owner: 'Sub-owners',
  select_pipeline: 'Pipeline',
  select_pipeline_stage: 'Pipeline stage',
  contact_name_numeric_error: 'A name can hold only letters, spaces, apostrophes, hyphens and periods.',
  activity_list_is_empty: 'There are no activities.',
  select_schedule: 'Select a schedule',
  add_activity: 'Add activity',
  copy_activity: 'Copy activity',
  edit_activity: 'Edit activity',
  tag: 'Type',
  activity_name: 'Activity name',
  // A noun: the date and time of an activity
  schedule: 'Schedule',
  assign_to: 'Assign to',
  deal: 'Deal',
  contacts_list_empty: 'No contacts found.',
  organisation_list_is_empty: 'There are no organizations yet.',
  mark_as_done: 'Mark as done',
  mark_as_not_done: 'Mark as not done',
  send_invites_to_attendee: 'Send invitations to the attendees',
  activity_calendar: 'Calendar',
  activity_list: 'List',

  // What forms ask for. A tag is the type of an activity.
  activity_tag_missing: 'please choose a tag',
  activity_name_missing: 'please choose an activity name',
  visibility_missing: 'Please select visibility',
  deal_name_missing: '* Please enter deal name',
  type_new_name: 'Nothing found. Type a name above, then tap the tick to use it as a new one.',
  deal_contact_missing: '* Please select contact name',

  // Who may see a record; also `team`
  visible_private: 'Private',
  visible_everyone: 'Everyone',

  // The types of activities; also `All` and `email`
  activity_call: 'Call',
  activity_meeting: 'Meeting',
  activity_task: 'Task',
  activity_deadline: 'Deadline',
  activity_lunch: 'Lunch',

  // How long an activity takes
  activity_duration: '{hours} Hour',
  activity_hours: '{time}, {hours} Hr',

  // In place of a pipeline without a name
  default_pipeline: 'Default Pipeline',
} as const;
