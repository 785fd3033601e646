/*
 * Loads the CRM with 1,000 deals, persons or activities, each in a way of its own, so that one
 * bulk doesn't weigh on the screens of another.
 */
import { signedIn } from '../e2e/guide/way';

const dashboard = signedIn()
  .given(({ multiply, first }) => {
    // The stage and its pipeline are read from the same record: a deal that named a stage of
    // another pipeline would contradict itself.
    const { id, pipeline_id } = first('stages', { name: 'Lead in' });
    multiply('deals', 1000, (index) => ({ name: `Tea counter ${index + 1}`, stage_id: id, pipeline_id }));
  })
  .open('CrmStack');
/**
 * The board is reached through the dashboard's count, so opening it includes that tap.
 */
const board = dashboard.tap('count_won');

const persons = signedIn()
  .given(({ multiply }) => multiply('crmContacts', 1000, (index) => ({ name: `Buyer ${index + 1}`, type: 'person' })))
  .open('CrmStack')
  .open('CreateNewDeal', { onDealUpdate() {} });
const activities = signedIn()
  .given(({ multiply }) => multiply('activities', 1000, (index) => ({ name: `Call ${index + 1}` })))
  .open('CrmStack')
  .open('DealActivitiesScreen');

export default {
  'opening the picker with 1,000 persons': persons.tap('person'),
  'scrolling 1,000 activities': activities.scroll(),
  'opening the board with 1,000 deals': board,
  'scrolling 1,000 deals': board.tap('Lead in').scroll(),
};
