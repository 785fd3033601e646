/*
 * Loads the organisation's users in a single page and marks those who are in the team passed to
 * the constructor. Toggling changes the marks in the loaded rows and sends nothing, so the choice
 * lives in these rows until someone reads it from them.
 */
import { displayError } from '@/core/errors/showErrors';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { PeopleTeamMember } from '@/core/session/records';
import { ELeavesRepository } from '../data/ELeavesRepository';
import type { EmployeePage } from '../data/peopleRecords';

export interface Candidate {
  member: PeopleTeamMember;
  selected: boolean;
}

/** All users of the organisation, with a mark at those who are in the team. */
export class MemberPickerPresenter extends ListPresenter<Candidate, object, EmployeePage> {
  private readonly repository = new ELeavesRepository();
  protected readonly options: ListOptions = { onError: displayError, holdsInput: true };

  constructor(private readonly members: PeopleTeamMember[]) {
    super({});
  }

  getPage() {
    return this.repository.getMemberList();
  }

  protected read({ users }: EmployeePage) {
    // Keys are strings so that an id held as a number matches the same id held as text.
    const members = new Map(this.members.map((member) => [String(member.userId), member]));
    const rows = (users ?? []).map(({ userId, firstName, lastName }) => {
      // A member keeps the roles held in the team; anyone else starts as `USER`, ready to be
      // added.
      const held = members.get(String(userId));
      return { member: { userId, firstName, lastName, roles: held?.roles ?? ['USER'] }, selected: !!held };
    });
    return { rows, last: true };
  }

  toggle({ userId }: PeopleTeamMember) {
    // The changed row is a new object, and the others are passed on as they were.
    this.changeRows((rows) => rows.map((row) => (row.member.userId === userId ? { ...row, selected: !row.selected } : row)));
  }
}
