import { showAlertDialog, showMessage, showRefusal } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { Presenter } from '@/core/screen/Presenter';
import { Store } from '@/core/screen/Store';
import { CustomSequenceRepository } from './CustomSequenceRepository';
import { type ActiveFormats, getSequenceNumberList, type SequenceFormat, type SequenceRow } from './sequenceFormats';

/** How a new record is to be numbered. */
export interface ChosenNumber {
  /** What the field shows. */
  code: string;
  /** None while the code is typed, or the field is empty. */
  formatId?: SequenceFormat['id'];
  /** "default" until the user picks or types, and again once the field is emptied. */
  source: 'default' | 'picked' | 'typed';
}

export interface NumberPickerOptions {
  /** False for a stored record, whose number stays: nothing is loaded. */
  enabled?: boolean;
  /** A number that the record brings along. It counts as typed. */
  typed?: string | null;
  /** Or the format that was picked for it. */
  picked?: SequenceFormat['id'];
  /** Without it a failed load of the formats is told in an alert. */
  silentLoad?: boolean;
  /** Without it a deletion is confirmed in an alert. A refused one is always told. */
  silentDeletion?: boolean;
}

/** Whether the user has chosen another number than the record brought along. */
export function isOtherNumber({ source, code, formatId }: ChosenNumber, { typed, picked }: Pick<NumberPickerOptions, 'typed' | 'picked'>) {
  if (source === 'picked') return formatId !== picked;
  return source === 'typed' ? code !== typed : !!typed;
}

/** See `useNumberPicker`. */
export class NumberPickerPresenter extends Presenter {
  readonly state: Store<{ number: ChosenNumber; rows: SequenceRow[]; visibility: boolean }>;
  private readonly repository = new CustomSequenceRepository();

  constructor(
    private readonly kind: string,
    private readonly options: NumberPickerOptions,
  ) {
    super({});
    const { typed, picked } = options;
    const number: ChosenNumber = typed ? { code: typed, source: 'typed' } : { code: '', formatId: picked, source: picked ? 'picked' : 'default' };
    this.state = new Store({ number, rows: getSequenceNumberList({}).seqNumberList, visibility: false as boolean });
  }

  readonly latest = () => this.state.get().number;
  readonly open = () => this.state.set({ visibility: true });
  readonly close = () => this.state.set({ visibility: false });

  readonly loadFormats = () => {
    this.load<ActiveFormats>(
      (showCached) => this.repository.getSequenceFormat(this.kind, showCached),
      (data) => this.showFormats(data),
      // What the field shows can be saved, however long the newest formats take.
      { key: 'formats', awaited: () => !this.latest().code, onError: this.options.silentLoad ? 'silent' : showRefusal, catchesUp: true },
    );
  };

  readonly type = (code: string) => {
    if (code !== this.latest().code) this.state.set({ number: { code, source: code ? 'typed' : 'default' } });
  };

  pick({ id, sequenceCode }: SequenceFormat) {
    this.state.set({ number: { code: sequenceCode, formatId: id, source: 'picked' }, visibility: false });
  }

  askToDelete(format: SequenceFormat) {
    const question = strings('are_you_sure_you_want_to_delete_this_sequence_number');
    showAlertDialog(strings('alert'), question, strings('ok'), strings('cancel'), () => this.deleteFormat(format), this.close);
  }

  private deleteFormat({ id, sequenceCode: code }: SequenceFormat) {
    void this.send(
      () => this.repository.deleteSequenceNumber(id),
      (answer) => {
        this.loadFormats();
        if (answer && answer.status !== 200) showMessage(strings('delete_seq_code_failed', { code }), this.close);
        else if (this.options.silentDeletion) this.close();
        else showMessage(strings('delete_success'), this.close);
      },
      { onError: this.close },
    );
  }

  /** What the user typed or picked stays; a picked format that is gone gives way to the default. */
  private showFormats(data: ActiveFormats) {
    const { seqNumberList: rows, defaultSeqId, defaultSeqNumber = '' } = getSequenceNumberList({ data });
    const held = this.latest();
    const picked = held.source === 'picked' && rows.find(({ detail }) => detail?.id === held.formatId);
    if (held.source === 'typed') this.state.set({ rows });
    else this.state.set({ rows, number: picked ? { ...held, code: picked.name } : { code: defaultSeqNumber, formatId: defaultSeqId, source: 'default' } });
  }
}
