/*
 * Connects a `Register` with the paged list: pages are asked of the register and taken over as
 * they come, since they already have rows and a `last` mark. Deleting goes through the register
 * too.
 */
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { PageQuery } from '@/core/lists/PagedList';
import { type Register, type RegisterPage, registerPageSize } from './Register';

export class RegisterPresenter<Row, Question extends object> extends ListPresenter<Row, Question, RegisterPage<Row>> {
  protected readonly options: ListOptions;

  constructor(
    view: object,
    private readonly register: Register<Row, Question>,
  ) {
    // The options read the register's `onError`, so they can be set only here, once the register
    // has been passed in.
    super(view);
    this.options = { firstPage: 1, limit: registerPageSize, fixedLimit: true, onError: register.onError };
  }

  getPage(question: Question & PageQuery) {
    return this.register.getPage(question);
  }

  protected read(page: RegisterPage<Row>) {
    return page;
  }

  /** A row that can't be deleted just stays. */
  remove(row: Row) {
    const { deletion } = this.register;
    // Runs after a successful deletion. The row goes at once, found by identity, and the reload
    // then fetches the list as the service has it.
    const leaveList = () => {
      this.changeRows((rows) => rows.filter((held) => held !== row));
      this.reload();
    };
    if (deletion) void this.send(() => deletion.request(row), leaveList, { onError: 'silent' });
  }
}
