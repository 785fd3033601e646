/*
 * Draws one list of documents and joins it to its presenter. The presenter answers through two
 * state setters: the approval rules, which feed the viewer, the editor and the draft sheet, and
 * the draft whose actions are offered, which opens that sheet. A tapped draft thus goes through
 * the presenter and comes back as state, while a tapped saved document goes straight to the
 * viewer. The screens opened from here are handed callbacks that load the list again.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { DocumentListItem } from '@/component/documentList/DocumentListItem';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { addButtonIconName } from '@/component/styles/baseStyles';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';
import type { DocumentType } from '@/core/constants/AppModules';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { useRight } from '@/core/permissions/useRight';
import type { ApprovalRule } from '@/features/documents/data/approval/ApprovalRule';
import { approvalOf } from '@/features/documents/data/approval/approvalOf';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';
import type { Draft } from '@/features/documents/data/tables/payload';
import type { ListDesign } from '../data/listDesigns';
import type { ListParams, ListRoute } from '../data/listParams';
import { questionOf } from '../data/listQuestion';
import { billOptions, CreateDocOptionComponent } from './CreateDocOptionComponent';
import { DocumentListPresenter, type DocumentListView, type ListedDocument, type ListedDraft } from './DocumentListPresenter';
import { DraftActions } from './DraftActions';
import { paramsOfDraft, paramsOfNew } from './editorParams';
import { ListChoices } from './ListChoices';

/** The documents of one type, below its drafts. */
export function DocumentListScreen({ design, params }: { design: ListDesign; params: ListParams }) {
  const navigation = useNavigation<ScreenProps<ListRoute>['navigation']>();
  const close = useCloseScreen();
  // Undefined until the rules arrive, and it stays so when loading them fails, because the
  // presenter keeps that failure silent.
  const [rules, showApprovalRules] = useState<ApprovalRule[]>();
  // Both the switch of the sheet and its content: a draft opens it, undefined closes it.
  const [tapped, offerActions] = useState<ListedDraft>();
  const [asksKind, askKind] = useState(false);
  // The setters themselves serve as the presenter's view, so whatever it reports is drawn at once.
  // The first question takes its kind from the parameter that the design names, and has none when
  // the screen is opened without parameters.
  const list = usePagedList({ create: (view: DocumentListView) => new DocumentListPresenter(view, design) }, questionOf(params, params?.[design.kindParam]), {
    showApprovalRules,
    offerActions,
  });
  const { presenter, reload } = list;

  const { type, events } = design;
  const mayCreate = useRight(design.mayCreate);
  const { serverType } = documentDesigns[type];
  const { approvalConditions } = approvalOf(type, rules);

  // Shared by the title bar and the device's own way back, so both track the event and call the
  // dashboard before the screen closes.
  const leave = () => {
    if (events.back) FirebaseAnalyticsUtil.trackActionEvent(...events.back);
    params?.dashboardCallBack?.();
    close();
  };
  useOwnBack(true, leave);

  // The chosen type can differ from the list's own where the design asks for the kind first. Lists
  // that don't ask come here directly, and closing the question changes nothing for them.
  const create = (chosen: DocumentType) => {
    askKind(false);
    navigation.push('AddDocumentStack', { ...paramsOfNew(design, chosen, rules), callBackCreateNew: reload });
  };

  // A row with a table is a draft, any other is a saved document. One that has neither table nor
  // code opens nothing.
  const onDocumentItemClick = ({ record, table, code }: ListedDocument) => {
    // The second of two quick taps comes when the viewer is already open.
    if (!navigation.isFocused()) return;
    // Stands below the focus check, so that a swallowed second tap isn't counted.
    FirebaseAnalyticsUtil.trackActionEvent(...events.row);
    if (table) {
      // The cast holds because the presenter sets a table just on rows that it made from drafts.
      // The draft is a copy, so the type written into it leaves the listed record alone; where the
      // design keeps the draft's type, the spread of false adds nothing.
      const draft = { ...(record as Draft), ...(!design.keepsDraftType && { documentType: serverType }) };
      void presenter.openDraft({ table, draft }, approvalConditions);
    } else if (code) {
      // The viewer gets the conditions of this type as well as the whole set of rules. The
      // design's own parameters are spread last and so win over those above them.
      navigation.push('ViewDocumentScreen', {
        type,
        code,
        linkedDoc: record,
        listCallBack: reload,
        approvalConditions,
        approvalAllConditions: rules,
        ...design.viewerParams?.(record),
      });
    }
  };

  // Drafts and saved rows reach the list component as one array, drafts first, while paging still
  // goes by the list itself.
  return (
    <ScreenFrame
      title={strings(design.title)}
      onBack={leave}
      rightButtonIconName={mayCreate ? addButtonIconName : undefined}
      onRightButtonClick={() => (design.asksKind ? askKind(true) : create(type))}
      searchOf={list}
      work={list.work}
    >
      <ListChoices type={type} question={list.question} ask={list.ask}>
        <DocumentListItem
          list={list}
          documents={presenter.shownOf(list.answer?.drafts, list.rows)}
          clickListener={{ onDocumentItemClick }}
          type={design.rowType}
        />
      </ListChoices>
      <DraftActions
        tapped={tapped}
        rules={approvalConditions}
        serverType={serverType}
        onEdit={(draft) => navigation.push('AddDocumentScreen', { ...paramsOfDraft(design, draft, rules), listCallBack: presenter.reloadCovered })}
        onDecide={presenter.decide}
        onPicture={presenter.openPicture}
        onDelete={(draft) => presenter.deleteDraftObject(draft)}
        onClose={() => offerActions(undefined)}
      />
      <CreateDocOptionComponent visibility={asksKind} onDismiss={() => askKind(false)} onSelectOption={(option) => create(billOptions[option])} />
    </ScreenFrame>
  );
}
