/*
 * Builds the screen of a report from its design and joins it to one presenter. The presenter's
 * view is a pair of state setters, and the user's choices go back to it as new periods, so days
 * and figures arrive by the same way. The sort order stays in this screen and goes straight to the
 * body, so sorting asks the server nothing.
 */
import { useState } from 'react';
import { Platform } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import type { Sort } from '@/component/documentList/SortModalComponent';
import { InScreenLoader } from '@/component/feedback/InScreenLoader';
import { TryAgain } from '@/component/feedback/TryAgain';
import { PanelBelow } from '@/component/frame/PanelBelow';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { reportStyles, shareButtonIcon } from '@/component/styles/reportStyles';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { usePresenter } from '@/core/screen/usePresenter';
import { periodOf } from '../data/period';
import { AsOfRow } from './AsOfRow';
import { RangeChoices } from './RangeChoices';
import type { ReportDesign } from './ReportDesign';
import { ReportPresenter, type ReportView, type ShownPeriod } from './ReportPresenter';

/**
 * Call this once per report, outside rendering: each call makes a new component type, and React
 * would throw away the screen's state if the type changed.
 */
export function reportScreen<Answer, Report extends object>(design: ReportDesign<Answer, Report>) {
  return () => <ReportScreen design={design} />;
}

/** A title, a period, the figures, and a round button that hands them out. */
function ReportScreen<Answer, Report extends object>({ design }: { design: ReportDesign<Answer, Report> }) {
  const { Body, chip, events } = design;
  const close = useCloseScreen();
  // React calls `firstPeriod` once and keeps the result, so closing the range chip returns to the
  // days the screen opened with, even if the date has changed since.
  const [firstPeriod] = useState(design.firstPeriod);
  const [period, showPeriod] = useState<ShownPeriod>(firstPeriod);
  const [report, showReport] = useState<Report>();
  const [sort, setSort] = useState<Sort>();
  const [presenter, work] = usePresenter({ create: (view: ReportView<Report>) => new ReportPresenter(view, design) }, { showReport, showPeriod }, (opened) =>
    opened.open(firstPeriod),
  );

  // True only before there is a report. The frame's own loader is then held back, so that two
  // don't show at once; later waits go to the frame.
  const waitsInList = work.loading && !report && !!design.waitsInList;
  const goBack = () => {
    events?.track('navBackButtonTapped');
    close();
  };
  // The event is logged here and not in the presenter's load, so a retry of that load doesn't
  // count as another choice.
  const chooseRange = (from: Date, to: Date) => {
    events?.track('selectRangeTCTapped');
    presenter.choose({ ...periodOf(from, to), chosen: true });
  };

  // The frame gets no retry because a TryAgain stands below the figures instead, which stay
  // visible after a failed load. For a report of one day, a pick replaces `toDate` and keeps the
  // first period's start.
  return (
    <ScreenFrame title={design.title()} onBack={goBack} work={{ ...work, loading: work.loading && !waitsInList, retry: undefined }}>
      <PanelBelow
        bar={
          chip ? (
            <RangeChoices
              period={period}
              chip={chip}
              onSelectDateRange={chooseRange}
              onResetDateRange={() => presenter.choose(firstPeriod)}
              sort={sort}
              onSort={design.sortable && setSort}
            />
          ) : (
            <AsOfRow period={period} onSelect={(toDate) => presenter.choose({ ...firstPeriod, toDate })} />
          )
        }
      >
        {report && <Body report={report} sort={sort} />}
        {waitsInList && <InScreenLoader />}
        {work.retry && <TryAgain message={strings('not_loaded')} onPress={work.retry} />}
        <RoundButton isWorkbook={'path' in design.file} onPress={() => presenter.handOut(period)} />
      </PanelBelow>
    </ScreenFrame>
  );
}

/** Everybody may fetch a workbook, which iOS hands on through its share sheet. */
function RoundButton({ isWorkbook, onPress }: { isWorkbook: boolean; onPress(): void }) {
  // For a page made here, a user without the export permission sees no button at all.
  if (!isWorkbook && !hasPermissionFor(PERMISSIONS_BY_MODULE.REPORTS.EXPORT)) return null;
  // Decides the icon and label only; the press does the same on both platforms.
  const downloads = isWorkbook && Platform.OS !== 'ios';
  return (
    <IconButton
      name={downloads ? 'file-download' : 'share'}
      size={shareButtonIcon.size}
      color={shareButtonIcon.color}
      label={strings(downloads ? 'download_workbook' : 'share')}
      onPress={onPress}
      style={reportStyles.shareButton}
    />
  );
}
