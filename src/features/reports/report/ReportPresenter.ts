/*
 * Loads a report for a period, passes both to the view, and hands the report out as a file.
 * Opening and choosing share one load, but only the first may show a cached copy. The view gets
 * the requested period as a load starts, and then that of the report, or the earlier one back on
 * failure.
 */
import { displayError, handleError } from '@/core/errors/showErrors';
import { unexpected } from '@/core/errors/unexpected';
import { OpenFileManager } from '@/core/files/OpenFileManager';
import { Presenter } from '@/core/screen/Presenter';
import { isSamePeriod, type Period } from '../data/period';
import { ReportRepository } from '../data/ReportRepository';
import type { Statement } from '../sharedPage/statementPages';
import type { ReportDesign } from './ReportDesign';

/** A period on screen. One that is `chosen` has a chip. */
export interface ShownPeriod extends Period {
  chosen?: boolean;
}

export interface ReportView<Report> {
  showReport(report: Report): void;
  showPeriod(period: ShownPeriod): void;
}

/** Once a load has ended, well or not, the period on screen is that of the figures. */
export class ReportPresenter<Answer, Report extends object> extends Presenter<ReportView<Report>> {
  private readonly repository: ReportRepository<Answer, Report>;
  /**
   * Undefined until a first report has been shown, so a failure before that has no period to go
   * back to.
   */
  private periodOfFigures?: ShownPeriod;

  constructor(
    view: ReportView<Report>,
    private readonly design: ReportDesign<Answer, Report>,
  ) {
    super(view);
    this.repository = new ReportRepository(design);
  }

  open(period: Period) {
    this.loadReport(period, true);
  }

  choose(period: ShownPeriod) {
    this.loadReport(period, false);
  }

  /** Shares the statement, or opens the workbook. */
  handOut({ fromDate, toDate }: Period) {
    const { file } = this.design;
    const { apiClient } = this.repository;
    const period = { fromDate, toDate };
    // The answer is fetched anew because the statement is made from the server's answer, not from
    // the converted report on screen.
    if ('page' in file)
      return this.send(
        () => apiClient.getAnswer(period),
        (answer) => sharePage(file.page, answer, period, file.name),
      );
    return this.send(
      () => apiClient.getWorkbook(file.path(), file.name, period),
      (address) => new OpenFileManager().openFile(address),
    );
  }

  /**
   * Splitting off `chosen` keeps that mark of the screen out of what the repository gets.
   */
  private loadReport({ chosen, ...period }: ShownPeriod, isFirst: boolean) {
    this.load<Report & Period>(
      (showCached) => {
        this.view.showPeriod({ ...period, chosen });
        return this.repository.getReport(period, isFirst ? showCached : undefined);
      },
      (report) => {
        // A report may cover other days than those asked for, as a cached one can. If July is
        // asked for and the copy is of April, `chosen` becomes true and the chip tells which days
        // are shown.
        this.periodOfFigures = { fromDate: report.fromDate, toDate: report.toDate, chosen: chosen || !isSamePeriod(report, period) };
        this.view.showReport(report);
        this.view.showPeriod(this.periodOfFigures);
      },
      {
        key: 'report',
        loader: isFirst ? 'first' : this.design.laterLoader,
        onError: (error, retry) => {
          // Goes before the error handling, so the dates already match the old figures when the
          // error is told.
          if (this.periodOfFigures) this.view.showPeriod(this.periodOfFigures);
          handleError(error, retry);
        },
      },
    );
  }
}

/**
 * The sharing promise isn't awaited, so its rejection would go unhandled without the catch of its
 * own.
 */
async function sharePage(statement: Statement, answer: unknown, period: Period, name: string) {
  const { shareStatement } = await import('../sharedPage/shareStatement');
  // The loader doesn't wait for the system's sheet to close.
  shareStatement(statement, answer, period, name).catch((thrown) => displayError(unexpected(thrown).error));
}
