/*
 * Turns what the user picks for sort, date range and filter into changes of the list's question.
 * The question itself is held by the caller: choices are drawn from it and handed back through
 * ask, so nothing chosen is stored here.
 */
import { type ReactNode, useState } from 'react';
import { SortAndRangeChoices } from '@/component/documentList/SortAndRangeChoices';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import type { DocumentType } from '@/core/constants/AppModules';
import { notEmpty } from '@/core/format/collections';
import { strings } from '@/core/localisation/strings';
import { salesEvent } from '../data/listDesigns';
import type { ListQuestion } from '../data/listQuestion';
import { DocumentFilterView } from '../filter/DocumentFilterView';

interface ListChoicesProps {
  type: DocumentType;
  question: ListQuestion;
  /**
   * Takes just the fields that change.
   */
  ask(patch: Partial<ListQuestion>): void;
  /** The list. */
  children: ReactNode;
}

/** Sort, filter and date range: the bar above the list's panel, what it opens, and the chips of what was chosen. */
export function ListChoices({ type, question, ask, children }: ListChoicesProps) {
  // Whether the filter is open is no part of the question, so opening or dismissing it asks for no
  // new rows.
  const [filtering, showFilter] = useState(false);
  return (
    <>
      <SortAndRangeChoices
        chosen={question}
        ask={ask}
        onOpen={(picker) => FirebaseAnalyticsUtil.trackActionEvent(...salesEvent(picker === 'sort' ? 'sortByAmountTCTapped' : 'dateRangeTCTapped'))}
        centerActionTitle={strings('filter')}
        centerAction={() => showFilter(true)}
        isCenterActionActive={notEmpty(question.filter)}
      >
        {children}
      </SortAndRangeChoices>
      <DocumentFilterView
        visible={filtering}
        type={type}
        filterData={question.filter}
        onDismiss={() => showFilter(false)}
        onFilterAction={(filter) => {
          showFilter(false);
          // The mark of having come from a tile lasts only as long as the status it came with. If
          // that status was 'A', a filter that still has 'A' keeps the mark, while one with 'B',
          // or none at all, clears it.
          ask({ filter, fromTile: question.fromTile && filter?.docStatus === question.filter?.docStatus });
        }}
      />
    </>
  );
}
