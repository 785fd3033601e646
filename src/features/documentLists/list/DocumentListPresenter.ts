import type { DocumentRow } from '@/component/documentList/DocumentRow';
import { CacheManager } from '@/core/cache/CacheManager';
import { AppConstants } from '@/core/constants/AppConstants';
import { openStoredFile, type StoredFile } from '@/core/files/openStoredFile';
import { type ListOptions, ListPresenter } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import { answered, mapped, noneIfRefused, type Result } from '@/core/network/result';
import type { TableConfiguration } from '@/core/session/records';
import { rememberSession } from '@/core/session/rememberSession';
import { ApprovalRepository } from '@/features/documents/data/approval/ApprovalRepository';
import type { ApprovalRule, ApprovalRules } from '@/features/documents/data/approval/ApprovalRule';
import { recordDecision } from '@/features/documents/data/approval/recordDecision';
import type { BusinessDocument, Decision } from '@/features/documents/data/BusinessDocument';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';
import { getAddDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import { CRMTableRepository } from '@/features/documents/data/tables/CRMTableRepository';
import { deleteDraft } from '@/features/documents/data/tables/deleteDraft';
import { draftQuery } from '@/features/documents/data/tables/draftRows';
import type { Draft } from '@/features/documents/data/tables/payload';
import type { ListDesign } from '../data/listDesigns';
import { createQuery, customFieldsOf, type ListQuestion, orderOf } from '../data/listQuestion';
import { mayHaveBecomeTurn } from '../data/turns';

/** A draft with the table that it lies in. */
export interface ListedDraft {
  draft: Draft;
  table: TableConfiguration;
}

/** The record is kept as it came: none of the row's fields may find its way into a draft that is saved again. */
export interface ListedDocument extends DocumentRow {
  record: BusinessDocument;
  /** Of a draft. */
  table?: TableConfiguration;
}

/** The drafts stand beside the page, because the paging counts the rows that it gets. */
interface ListAnswer extends Page<ListedDocument> {
  drafts: ListedDocument[];
}

export interface DocumentListView {
  showApprovalRules(rules: ApprovalRule[]): void;
  offerActions(draft: ListedDraft): void;
}

export class DocumentListPresenter extends ListPresenter<ListedDocument, ListQuestion, ListAnswer, DocumentListView> {
  protected readonly options: ListOptions = { searchDelay: AppConstants.DebounceTimeout, keepsRows: true };
  private readonly tables = new CRMTableRepository();
  /** They come with the first page, and the others that are read beside that hand on the same. */
  private drafts: Promise<Result<ListedDocument[]>> = Promise.resolve(answered([]));

  constructor(
    view: DocumentListView,
    private readonly design: ListDesign,
  ) {
    super(view);
  }

  /** Without them no approver is offered a decision. They can change at any time, so they come anew with the drafts. */
  private loadRules() {
    this.load(() => new ApprovalRepository().getApprovalConditions(), this.view.showApprovalRules, { loader: 'never', onError: 'silent' });
  }

  async getPage(question: ListQuestion & PageQuery): Promise<Result<ListAnswer>> {
    const { design } = this;
    const { page, limit, search } = question;
    const isSameSession = rememberSession();
    if (page === 0) this.drafts = this.readDrafts(question);
    const stored = await this.drafts;
    if (page === 0 && !stored.success) return stored;

    const query = createQuery(design, question);
    const { sortType, sortDir } = orderOf(design, question);
    const answer = await getAddDocumentRepository(design.type).getList(limit, page, query, search, sortType, sortDir, customFieldsOf(design, question));
    if (!answer.success) return answer;

    const content = (answer.data.content ?? []).map((record) => this.rowOf(record, question));
    const drafts = stored.data ?? this.list.get().answer?.drafts ?? [];
    if (page === 0 && isSameSession()) {
      CacheManager.shared().set(design.cacheKey + query, JSON.stringify(this.shownOf(drafts, content).map(({ record }) => record)));
    }
    return { ...answer, data: { content, drafts, last: answer.data.last } };
  }

  private async readDrafts(question: ListQuestion): Promise<Result<ListedDocument[]>> {
    const { type, draftsDuringSearch } = this.design;
    if (question.search && !draftsDuringSearch) return answered([]);
    this.loadRules();
    // Whoever may not read the tables has no drafts. Without an answer they would seem lost, and be written again.
    const found = noneIfRefused(await this.tables.getDraftTable(), undefined);
    if (!found.success) return found;
    const table = found.data;
    const stored = table ? noneIfRefused(await this.tables.getPagedRecordForDraft(draftQuery(table, type)), []) : answered([]);
    return mapped(stored, (drafts) => drafts.map((draft) => ({ ...this.rowOf(draft, question), table })));
  }

  shownOf(drafts: ListedDocument[] | undefined, saved: ListedDocument[]) {
    const rows = [...(drafts ?? []), ...saved];
    return this.design.hidesUndated ? rows.filter(({ documentDate }) => documentDate) : rows;
  }

  /** What a draft holds stays as the user sees it; only how far its approval has come may be newer. */
  async openDraft(listed: ListedDraft, rules: ApprovalRules) {
    const { draft, table } = listed;
    const offer = (newest?: Draft) => {
      const { approvalStatus, multiApprovalDetails } = newest ?? draft;
      this.view.offerActions({ table, draft: { ...draft, approvalStatus, multiApprovalDetails } });
    };
    if (!mayHaveBecomeTurn(rules, draft)) return offer();
    const isRead = await this.send(() => this.tables.readDraft(table, this.design.type, draft._id), offer, { key: draft._id, onError: 'silent' });
    if (!isRead) offer();
  }

  readonly openPicture = (picture: StoredFile) => this.send(() => openStoredFile(picture));

  deleteDraftObject({ draft, table }: ListedDraft) {
    return this.send(() => deleteDraft(table, this.design.type, draft._id), this.reloaded, { key: draft._id });
  }

  readonly decide = (decision: Decision, { draft, table }: ListedDraft) => {
    const loader = decision === 'REJECTED' && this.design.rejectsWithoutLoader ? 'never' : 'always';
    return this.send(() => recordDecision(decision, draft, table), this.reloaded, {
      // Whoever thinks better of it while the first decision is still under way is heard, too: decisions take turns.
      key: `${draft._id} ${decision}`,
      loader,
    });
  };

  /** Ends with the new rows, so that the loader covers the draft as it was until then. */
  private readonly reloaded = () =>
    new Promise<void>((done) => {
      this.reload();
      const stop = this.list.watch(() => {
        if (this.list.get().waiting) return;
        stop();
        done();
      });
    });

  private rowOf(record: BusinessDocument & Partial<Draft>, question: ListQuestion): ListedDocument {
    const { type, settledKind, goodsOf } = this.design;
    const { codeKey, dateKey, dueDateKey, currencyKey } = documentDesigns[type];
    const { _id, cells, approvalStatus, dueAmount, currency, recurringActivated, totalAmount = 0, roundOffAmountInDocumentCurrency = 0 } = record;
    return {
      ...{ record, type, _id, cells, approvalStatus, dueAmount, currency, recurringActivated },
      code: record[codeKey],
      codeSequenceCode: record.documentSequenceCode,
      contactName: record.contact?.name ?? '',
      // A draft holds the request that would create its document, and requests leave the round-off out of the total.
      amount: cells ? totalAmount + roundOffAmountInDocumentCurrency : totalAmount,
      currencyCode: record[currencyKey],
      documentDate: record[dateKey],
      expiryDate: record[dueDateKey],
      hideExpiry: question.filter?.docStatus === settledKind,
      frgStatus: goodsOf?.(record),
    };
  }
}
