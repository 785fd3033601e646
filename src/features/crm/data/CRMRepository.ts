/*
 * Stands between the CRM's screens and six API clients. Single requests are passed straight on
 * through `forwarded`, while the methods written out below add a cached copy, join several
 * requests into one answer, or both. Where a method takes a callback, that is for the cached copy,
 * and the returned promise brings the fresh answer, so a screen may get data twice. Failures
 * travel as Result values: a joined read returns the first failed one as it is, except for the
 * activity form, which fills the gap with what it kept last time.
 */
import { BaseRepository } from '@/core/cache/BaseRepository';
import { CacheConstants } from '@/core/cache/CacheConstants';
import { AttachmentApiClient } from '@/core/files/AttachmentApiClient';
import { forwarded } from '@/core/network/forwarded';
import { answered, type Result } from '@/core/network/result';
import { rememberSession } from '@/core/session/rememberSession';
import { ActivityApiClient } from './ActivityApiClient';
import type { CrmContact, CrmContactType, CrmLabel } from './CrmContact';
import { CrmContactApiClient } from './CrmContactApiClient';
import { CrmUsersApiClient } from './CrmUsersApiClient';
import { DealApiClient } from './DealApiClient';
import { NotesApiClient } from './NotesApiClient';
import { activitiesKey, contactsKey } from './queries';
import type { Activity, ActivityFormLists, CrmPage, CrmUserEntry, DashboardCounts, Named, Pipeline, Rows, Stage } from './records';

const keys = CacheConstants.CrmClient;

export interface ContactFormLists {
  contactList: CrmContact[];
  organisationList: CrmContact[];
  labelList: CrmLabel[];
  usersList: CrmUserEntry[];
}

/**
 * Makes a whole number of a count that may come as text or not at all: "12" and 12.9 both give 12,
 * while null, undefined and "abc" give 0, since NaN is falsy.
 */
const count = (value?: number | string | null) => Math.trunc(Number(value)) || 0;

/** All that the CRM's screens ask of the servers, but for mail and campaigns. */
export class CRMRepository extends BaseRepository {
  /**
   * The clients must stay above the `forwarded` fields: class fields are initialised from top to
   * bottom, and those below read their client at once.
   */
  private readonly dealClient = new DealApiClient();
  private readonly contactClient = new CrmContactApiClient();
  private readonly activityApiClient = new ActivityApiClient();
  private readonly notesApiClient = new NotesApiClient();
  private readonly crmUserApiClient = new CrmUsersApiClient();
  private readonly attachmentApiClient = new AttachmentApiClient();

  /**
   * The string is the name of the client's method, which often differs from the field's:
   * `getContactActivities` stands for `getContactActivity`. Renaming a method on a client means
   * changing its string here too.
   */
  readonly uploadFile = forwarded(this.attachmentApiClient, 'uploadImage');
  readonly getPipelineById = forwarded(this.dealClient, 'getPipelineById');
  readonly getPipelineStageList = forwarded(this.dealClient, 'getPipelineStage');
  readonly getDealById = forwarded(this.dealClient, 'getDealById');
  readonly saveNewDeal = forwarded(this.dealClient, 'saveNewDeal');
  readonly updateExistingDeal = forwarded(this.dealClient, 'updateExistingDeal');
  readonly updatePipelineWithData = forwarded(this.dealClient, 'updatePipelineWithData');
  readonly updateDealWithData = forwarded(this.dealClient, 'updateDealWithData');
  readonly deleteDeal = forwarded(this.dealClient, 'deleteDeal');
  readonly getListOfDeals = forwarded(this.dealClient, 'getListOfDeals');
  readonly getContactDealsNew = forwarded(this.dealClient, 'getDealsByContactId');
  readonly getListOfContacts = forwarded(this.contactClient, 'getListOfContacts');
  readonly getListOfOrganizations = forwarded(this.contactClient, 'getListOfOrganisations');
  readonly getContactByContactIdNew = forwarded(this.contactClient, 'getContactByContactId');
  readonly createContact = forwarded(this.contactClient, 'createContact');
  readonly createOrganisation = forwarded(this.contactClient, 'createOrganisation');
  readonly updateContactNew = forwarded(this.contactClient, 'updateContact');
  readonly updateOrganizationNew = forwarded(this.contactClient, 'updateOrganization');
  readonly deleteContactNew = forwarded(this.contactClient, 'deleteContact');
  readonly importContacts = forwarded(this.contactClient, 'importContacts');
  readonly getActivitiesByDateNew = forwarded(this.activityApiClient, 'getActivitiesByDate');
  readonly getDealActivity = forwarded(this.activityApiClient, 'getDealActivity');
  readonly getContactActivities = forwarded(this.activityApiClient, 'getContactActivity');
  readonly createActivityNew = forwarded(this.activityApiClient, 'createActivity');
  readonly updateExistingActivityNew = forwarded(this.activityApiClient, 'updateExistingActivityNew');
  readonly updateContactActivities = forwarded(this.activityApiClient, 'updateContactActivity');
  readonly deleteContactActivity = forwarded(this.activityApiClient, 'deleteActivity');
  readonly getDealNotes = forwarded(this.notesApiClient, 'getDealNotes');
  readonly getContactNotesNew = forwarded(this.notesApiClient, 'getContactNotes');
  readonly createContactNoteNew = forwarded(this.notesApiClient, 'createNote');
  readonly updateExistingNote = forwarded(this.notesApiClient, 'updateNote');
  readonly deleteContactNoteNew = forwarded(this.notesApiClient, 'deleteContactNote');
  readonly getListOfUsers = forwarded(this.crmUserApiClient, 'getListOfUsers');

  /**
   * Sends its two requests one after the other. When either fails, that failure is returned and
   * the stored counts stay as they were.
   */
  async getDashBoardData(cacheCallback?: (counts: DashboardCounts) => void): Promise<Result<DashboardCounts>> {
    this.loadCache(keys.getDashBoardData, cacheCallback);
    // Has to come before the first `await`: the function it returns is asked after the requests,
    // so that counts fetched in one session are not stored in the next.
    const isSameSession = rememberSession();
    const deals = await this.dealClient.getDashboardDealCount();
    if (!deals.success) return deals;
    const contacts = await this.contactClient.getDashboardContactCount();
    if (!contacts.success) return contacts;
    // Just the first row of each answer is read. An empty list gives 0 in its two fields, through
    // `?.` and `count`.
    const counts = {
      dealWon: count(deals.data[0]?.won_deal),
      dealLost: count(deals.data[0]?.lost_deal),
      organisation: count(contacts.data[0]?.organization),
      person: count(contacts.data[0]?.person),
    };
    // Stored without a Result around it, because `cacheCallback` takes the bare counts.
    if (isSameSession()) this.cacheManger.set(keys.getDashBoardData, JSON.stringify(counts));
    return answered(counts);
  }

  /** The pipelines, and the stages of the first. */
  async getPipelineData(): Promise<Result<{ pipelineList: Named[]; pipelineStageList: Stage[] }>> {
    const list = await this.dealClient.getPipelineList();
    if (!list.success) return list;
    const [first] = list.data;
    // Without a pipeline there is no id to ask stages for, so two empty lists count as a success.
    if (!first) return answered({ pipelineList: [], pipelineStageList: [] });
    const pipeline = await this.dealClient.getPipelineStage(first.id);
    // The second answer is a whole pipeline, of which only the stages are used. If it fails, the
    // failure is returned although the list itself did arrive.
    return pipeline.success ? answered({ pipelineList: list.data, pipelineStageList: pipeline.data.stages ?? [] }) : pipeline;
  }

  /**
   * Each of the four reads waits for the one before to succeed, so the first failure ends the load
   * and later requests are not sent. No stored copy steps in here, unlike in
   * `getCreateActivityFormResponse`.
   */
  async getCreateContactInitialLoadData(): Promise<Result<ContactFormLists>> {
    const persons = await this.getListOfContacts();
    if (!persons.success) return persons;
    const organisations = await this.getListOfOrganizations();
    if (!organisations.success) return organisations;
    const labels = await this.contactClient.getListOfLabels();
    if (!labels.success) return labels;
    const users = await this.getListOfUsers();
    if (!users.success) return users;
    // Labels come as a bare list or null, the other three inside the `data` of their answer. A
    // missing list becomes an empty one in either case.
    return answered({
      contactList: persons.data.data ?? [],
      organisationList: organisations.data.data ?? [],
      labelList: labels.data || [],
      usersList: users.data.data ?? [],
    });
  }

  /** Always succeeds, and keeps its answer: a list that fails is that of last time, and missing when there was none. */
  async getCreateActivityFormResponse(cacheCallback?: (lists: ActivityFormLists) => void): Promise<Result<ActivityFormLists>> {
    // The stored copy is a whole Result, so the callback is wrapped to receive just its `data`.
    // Without a callback, undefined is passed on instead of a wrapper that would call nothing.
    this.loadCache<{ data: ActivityFormLists }>(keys.saveDeal, cacheCallback && (({ data }) => cacheCallback(data)));
    const isSameSession = rememberSession();
    // The four run at once, as none needs another's answer. One that comes back with `success`
    // false doesn't cut the others short.
    const answers = await Promise.all([this.getListOfUsers(), this.getListOfContacts(), this.getListOfOrganizations(), this.getListOfDeals()]);
    // The stored copy is read only when at least one list failed, and it has to be read before the
    // end of the method overwrites it.
    const kept = answers.every(({ success }) => success) ? undefined : await this.keptFormLists();
    // A success without rows gives an empty list and so replaces the old rows; only a failure
    // falls back to `before`. If just the contacts fail, `contactList` is last time's and the
    // other three are new.
    const rows = <Row>(answer: Result<Rows<Row>>, before?: Row[]) => (answer.success ? (answer.data.data ?? []) : before);
    const [users, persons, organisations, deals] = answers;
    const result = answered({
      userList: rows(users, kept?.userList),
      contactList: rows(persons, kept?.contactList),
      organisationList: rows(organisations, kept?.organisationList),
      dealList: rows(deals, kept?.dealList),
    });
    // The mixture of new and kept lists is stored again, so a list that fails several times in a
    // row is still there for the next load.
    if (isSameSession()) this.cacheManger.set(keys.saveDeal, JSON.stringify(result));
    return result;
  }

  /**
   * Takes the lists out of the stored Result. It gives undefined when there is no copy, which the
   * caller's `kept?.` allows for.
   */
  private async keptFormLists() {
    return (await this.cachedCopy<{ data?: ActivityFormLists }>(keys.saveDeal))?.data;
  }

  /**
   * The key is the one under which `DealApiClient.getPipeline` has its answer cached, so the
   * callback gets the pipelines of an earlier call.
   */
  getPipeline(cacheCallback?: (pipelines: Pipeline[]) => void) {
    this.loadCache(keys.getPipeline, cacheCallback);
    return this.dealClient.getPipeline();
  }

  /**
   * Page and type must go into the key just as they do in `CrmContactApiClient.getContactList`, or
   * the copy would not be found. `limit` is no part of the key.
   */
  getContactListNew(page: number, type?: CrmContactType, cacheCallback?: (page: CrmPage<CrmContact>) => void, limit?: number) {
    this.loadCache(contactsKey(page, type), cacheCallback);
    return this.contactClient.getContactList(page, type, limit);
  }

  getUpcomingActivity(cacheCallback?: (activities: Rows<Activity>) => void) {
    this.loadCache(keys.getUpcomingActivities, cacheCallback);
    return this.activityApiClient.getUpComingActivities();
  }

  getActivityList(page: number, type: string, cacheCallback?: (page: CrmPage<Activity>) => void) {
    this.loadCache(activitiesKey(page, type), cacheCallback);
    return this.activityApiClient.getActivityList(page, type);
  }
}
