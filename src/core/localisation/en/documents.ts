/**
 * Tells the user how saving or approving a draft ended when approval rules or a colleague's work
 * came in between. The texts separate a draft that waits, one that is being turned into a
 * document, one that already became a document and one that was deleted, because each calls for a
 * different next step. {approvers} and {number} have to be filled in before display, so a caller
 * without the approvers' names needs waits_for_approval instead.
 */
export const documents = {
  approval_not_recorded: 'Decision not recorded',
  approval_already_created: 'An earlier approval has already created this document. Approve it again to take it off the list.',
  draft_approved: 'This draft has become a document since you opened it, so the draft can no longer be changed.',
  waits_for_approval: 'Saved. It is now waiting for approval.',
  waits_for_approval_by: 'Saved. It is now waiting for approval by {approvers}.',
  draft_being_created: 'This draft is being turned into a document right now. Look again in a minute.',
  draft_deleted_save_anew: 'Since you opened this draft, a colleague has deleted it. Save it again anyway?',
  draft_already_created: 'An earlier save did arrive: {number} has already been created from this draft. Make any further changes there.',
  approval_unknown_type: 'This draft does not say what kind of document it is. Please open it in the web application.',
} as const;
