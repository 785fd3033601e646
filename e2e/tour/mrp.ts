/*
 * Covers the manufacturing menu, work orders and job cards, including a job that is running and
 * one that waits to start. An account with records supplies the filled lists and another one the
 * empty lists.
 */
import { signedIn } from '../guide/way';

const menu = signedIn('unitedStates').open('MRPStack', {});
const workOrders = menu.tap('MRPItemWORK_ORDERS');
const jobCards = menu.tap('MRPItemJOB_CARDS');
/**
 * Both job cards opened below are looked for in this search result, so they have to belong to
 * WO-1009.
 */
const found = jobCards.type('mrpSearchItemBar', 'WO-1009');
const running = found.tap('jobCard_JC-1033');
/**
 * Uses the default account, whose lists the two 'none' stops show without entries.
 */
const empty = signedIn().open('MRPStack', {});

export default {
  menu,
  'menu, no right to job cards': signedIn('auditor').open('MRPStack', {}).tap('MRPItemJOB_CARDS'),
  'work orders': workOrders,
  'work orders, actions': workOrders.tap('WorkOrdersListItem'),
  'work orders, none': empty.tap('MRPItemWORK_ORDERS'),
  'job cards': jobCards,
  'job cards, none': empty.tap('MRPItemJOB_CARDS'),
  'job cards, scanner': jobCards.tap('Job Card No'),
  'job card': running,
  'job card, costs': running.scroll(),
  'job card, statuses': running.tap('statusSelectTextAction'),
  'job card, operators': running.tap('operatorToggle'),
  'job card, proposed time': running.tap('Complete Job'),
  'job card, waiting': found.tap('jobCard_JC-1034', 'Start Job'),
};
