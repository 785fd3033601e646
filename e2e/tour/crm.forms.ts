/*
 * Ways through the forms for deals and activities, opened on top of the CRM's stack. newDeal and
 * newActivity each start several ways that differ in the picker they open. A second start,
 * withoutLists, makes requests fail so that two of those pickers are seen without their lists.
 */
import { signedIn } from '../guide/way';

const dashboard = signedIn().open('CrmStack');
const newDeal = dashboard.open('CreateNewDeal', { onDealUpdate() {} });
/**
 * The pattern wants a question mark after contacts, so 'GET v1/crm/contacts?page=0' fails but 'GET
 * v1/crm/contacts/1' is answered. Requests for users fail with or without a query. The failures
 * are set before the form opens, and the ways that use them allow 'failure'.
 */
const withoutLists = signedIn()
  .given(({ suite }) => suite.failNext(/^GET v1\/crm\/(contacts\?|users)/, { status: 500 }, 9))
  .open('CrmStack')
  .open('CreateNewDeal', { onDealUpdate() {} });
const activities = dashboard.open('DealActivitiesScreen');
const newActivity = activities.tap('actionsHeaderRightButtonAction');
/**
 * Start time and duration are chosen from within the schedule, so their ways go through it.
 */
const schedule = newActivity.tap('schedule');

export default {
  'new deal, refused': newDeal.tap('actionsHeaderRightButtonAction'),
  'new deal, person': newDeal.tap('person'),
  'new deal, sub-owners': newDeal.tap('subOwners'),
  'new deal, persons not loaded': withoutLists.tap('person').allow('failure'),
  'new deal, sub-owners not loaded': withoutLists.tap('subOwners').allow('failure'),
  'new deal, visibility': newDeal.tap('visibility'),
  'new deal, stage': newDeal.tap('pipelineStage'),
  'new deal, closing date': newDeal.tap('closingDate'),
  'stored deal': dashboard.open('CreateNewDeal', { dealIdToConsider: 1, onDealUpdate() {} }),
  'activities, actions': activities.tap('activities_36'),
  'activities, types': activities.tap('activityFilter'),
  'activities, calendar': activities.tap('calendar'),
  'new activity': newActivity,
  'new activity, type': newActivity.tap('tag'),
  'new activity, assignees': newActivity.tap('assignees'),
  'new activity, deal': newActivity.tap('deal'),
  'new activity, persons': newActivity.tap('person', 'Divya Rao'),
  schedule,
  'schedule, time': schedule.tap('startTime'),
  'schedule, duration': schedule.tap('duration'),
};
