/*
 * Ways through the e-mail tab of a deal. They start from deal, which opens the CRM first and the
 * deal on top of it, for the usual demo business or another one.
 */
import { signedIn } from '../guide/way';

/**
 * The screen expects a callback for changes to the deal; nothing here needs to hear of them, so it
 * does nothing.
 */
const deal = (id: number, who = signedIn()) => who.open('CrmStack').open('DealDetailsScreen', { pipeLineDeal: { id }, onDealUpdate() {} });

const tab = deal(1).tap('tab_2');
const thread = tab.tap('emails_offer-1');
const logged = tab.tap('emails_1');
const log = tab.tap('logEmail');
const fresh = tab.tap('createEmail');
/**
 * The other business has no mailbox connected, so from here createEmail leads to connecting one,
 * where tab leads to a new mail.
 */
const empty = deal(4, signedIn('unitedStates')).tap('tab_2');
const connect = empty.tap('createEmail');

export default {
  tab,
  'tab, empty': empty,
  connect,
  'mailbox by IMAP': connect.tap('connectImap'),
  thread,
  'reply, without a mailbox': deal(1, signedIn('unitedStates')).tap('tab_2', 'emails_offer-1', 'Reply'),
  'reply to all': thread.tap('Reply all'),
  'forward, sent': thread.tap('Forward').type('emailRecipients', 'boss@mail.example,').tap('actionsHeaderRightButtonAction'),
  'logged mail': logged,
  comment: logged.tap('Add comment'),
  'new mail': fresh,
  'new mail, link': fresh.tap('Add link'),
  log,
  'log, time': log.tap('emailTime'),
};
