export const documents = {
  approval_not_recorded: 'Decision not recorded',
  approval_already_created: 'This document has already been created by an approval. Approve it once more to take it off the waiting list.',
  draft_approved: 'This draft has become a document since you opened it. Your changes can no longer be saved to it.',
  waits_for_approval: 'Saved. It now waits for approval.',
  waits_for_approval_by: 'Saved. It now waits for approval by {approvers}.',
  draft_being_created: 'Somebody is turning this draft into a document right now. Look again in a minute.',
  draft_already_created: '{number} has already been made from this draft: an earlier save had arrived after all. Make your further changes there.',
  approval_unknown_type: 'This draft does not say what kind of document it is. Please open it in the web application.',
} as const;
