/*
 * Ways from the CRM's dashboard down to a single deal: board, stage, deal, and what can be done
 * there. The four are a chain, so a renamed stage or deal breaks the ways below it.
 */
import { signedIn } from '../guide/way';

const dashboard = signedIn().open('CrmStack');
const board = dashboard.tap('count_won');
/**
 * The stage is tapped by its shown name, as is the deal, which has to be in this stage.
 */
const list = board.tap('Lead in');
const deal = list.tap('Masala chai supply for Backwater Resorts');

export default {
  dashboard,
  'board, from the drawer': signedIn().only('phone').tap('appsMenuAction', 'drawerApp_CRM', 'count_won'),
  settings: dashboard.tap('actionsHeaderRightButtonAction'),
  board,
  'board, pipelines': board.tap('pipelineBar'),
  'deals of a stage': list,
  'deals of a stage, won': board.tap('Won'),
  'deals of a stage, none': board.tap('pipelineBar', 'filterItemTouchable_Events', 'Site visit'),
  deal,
  'deal, its end': deal.scroll(),
  'deal, deleting': deal.tap('actionsHeaderRightButton2Action'),
  'deal, activities': deal.tap('tab_1'),
  'deal, activity types': deal.tap('tab_1', 'activityFilter'),
  'deal, stages': deal.tap('dealStage'),
  'deal, won': deal.tap('Deal won', 'Yes'),
  'lost reason': deal.tap('Deal lost'),
  note: deal.tap('Add note'),
};
