/*
 * Saves the fields of a person as a record in the CRM's contact table. The cells of a record are
 * keyed by column id, so the table's description has to be loaded first; it is kept in the
 * presenter, and `addRecord` fails without sending if it is absent.
 */
import { getFallbackErrorMessageByCode } from '@/core/errors/BaseException';
import { failed, type Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { TableConfiguration } from '@/core/session/records';
import { CRMTableRepository } from '@/features/documents/data/tables/CRMTableRepository';
import { COLUMN_CODE, getColumnId, RECORD_STATUS } from '@/features/documents/data/tables/columns';

/** A field that never held a text stays without one. */
export type CardValues = Record<'name' | 'email' | 'phone' | 'address', string | undefined>;

const { NAME, EMAIL, PHONE, ADDRESS, STATUS } = COLUMN_CODE.CONTACT;

/** Saves a person as a record of the CRM's contact table, whose description tells the ids of its columns. */
export class AddContactPresenter extends Presenter<{ onSaved(): void }> {
  private readonly repository = new CRMTableRepository();
  /**
   * Undefined until the description has arrived, and also if the answer held no table.
   */
  private table?: TableConfiguration;

  getContactTableInfo() {
    this.load(
      () => this.repository.getContactTableInfo(),
      ({ data }) => {
        this.table = data?.[0];
      },
      { key: 'table', loader: 'never', needed: true, refusable: false },
    );
  }

  saveContact(values: CardValues) {
    return this.send(() => this.addRecord(values), this.view.onSaved, { creates: true });
  }

  /**
   * Without the table or its name column the record couldn't carry a name, so this gives a failed
   * result, which goes through `send` like a failure of the request.
   */
  private async addRecord(values: CardValues): Promise<Result<unknown>> {
    const { table } = this;
    if (!table || getColumnId(NAME, table) === undefined) return failed(getFallbackErrorMessageByCode(-1));
    return this.repository.saveContact({ tableId: table._id, request: { cells: cellsOf(values, table) } });
  }
}

/**
 * Looks up the column id for each code and drops the pairs where the table has no such column or
 * the field has no text. An emptied field is "" and not undefined, so it is still sent.
 */
function cellsOf({ name, email, phone, address }: CardValues, table: TableConfiguration) {
  const byCode = { [NAME]: name?.trim(), [EMAIL]: email?.trim(), [PHONE]: phone?.trim(), [ADDRESS]: address?.trim(), [STATUS]: RECORD_STATUS.ACTIVE };
  const cells = Object.entries(byCode).map(([code, value]) => [getColumnId(code, table), value] as const);
  return Object.fromEntries(cells.filter(([id, value]) => id !== undefined && value !== undefined));
}
