/*
 * Fills the CRM of three businesses with firms, persons, pipelines, deals, notes and activities.
 * Each step uses the rows that the step before returned: persons need the ids of firms, stages
 * those of pipelines, deals all of these, and notes and activities the deals. Variety comes from
 * arithmetic on the running index instead of chance, so a run on the same data gives the same
 * mixture. Dates count from today, which keeps open deals ahead and closed ones behind.
 */
import { Crm } from '../engines/crm';
import { customFieldsOf } from '../engines/customFields';
import { firstStages, wonOrLost } from '../reference/crm';
import { inTurn } from './inTurn';
import type { DemoRecords } from './records';

const trades = {
  india: {
    currencies: ['INR', 'USD'],
    unit: 7500,
    phone: '+9198470555',
    pipelines: ['Wholesale', 'Events'],
    firms: ['Backwater Resorts', 'Infopark Canteens', 'Lotus Hospital', 'Cochin Airport Lounge', 'Periyar Homestays', 'Marine Drive Books'],
    persons: ['Arjun Menon', 'Divya Rao', 'Faisal Khan', 'Meera Iyer', 'Nikhil Shah', 'Pooja Reddy', 'Sanjay Gupta', 'Tara Joseph'],
    offers: ['Masala chai supply', 'Tea counter', 'Gift hampers', 'Festival catering', 'Tasting evening'],
  },
  unitedStates: {
    currencies: ['USD', 'CAD'],
    unit: 450,
    phone: '+141555501',
    pipelines: ['Fleet sales', 'Rentals'],
    firms: ['Bay Couriers', 'Presidio Tours', 'Mission High School', 'Foghorn Software', 'Marina Hotel', 'Sunset Grocers'],
    persons: ['Alex Rivera', 'Brooke Chen', 'Carlos Diaz', 'Dana Wells', 'Evan Park', 'Grace Kim', 'Hank Miller', 'Ivy Turner'],
    offers: ['Cargo bike fleet', 'Service plan', 'Commuter bikes', 'Summer rentals', 'Team ride day'],
  },
  unitedKingdom: {
    currencies: ['GBP', 'EUR'],
    unit: 320,
    phone: '+4477009005',
    pipelines: ['Landscaping', 'Plant hire'],
    firms: ['Clifton Hotel', 'Avon Housing', 'Redland School', 'Harbourside Offices', 'Mendip Weddings', 'Bath Spa Clinic'],
    persons: ['Alice Hart', 'Ben Cole', 'Chloe Davies', 'Dylan Price', 'Emma Wood', 'Fred Lane', 'Gwen Morgan', 'Harry Stone'],
    offers: ['Courtyard planting', 'Green roof', 'Hedge renewal', 'Lobby plants', 'Seasonal displays'],
  },
};

/**
 * One list of stage names for each pipeline, in the order of the pipelines. The numbers in places
 * are positions in these lists, so a change to the stages means checking the numbers as well.
 */
const stages = [firstStages, ['Enquiry', 'Quoted', 'Site visit', 'Won', 'Lost']];
/** The stage of each pipeline's deals, in turn. Nothing is at "Site visit". */
const places = [
  [0, 1, 2, 0, 4, 3, 1, 5, 4],
  [0, 1, 3, 0, 4, 1],
];
/**
 * Pairs of activity type and the words that open its name; the contact's name follows them.
 */
const tasks = Object.entries({ call: 'Call', meeting: 'Meet', task: 'Draft an offer for', deadline: 'Offer due to', email: 'Write to', lunch: 'Lunch with' });
const visibilities = ['team', 'everyone', 'private'];
/**
 * The zone of the machine that runs this, the same one in which at() sets its hours.
 */
const timeZone = Intl.DateTimeFormat().resolvedOptions().timeZone;

/**
 * Negative days lie in the past. setDate carries over the ends of months, and the hour is local
 * time, though the result is written in UTC.
 */
function at(days: number, hour = 9) {
  const date = new Date();
  date.setDate(date.getDate() + days);
  date.setHours(hour, 0, 0, 0);
  return date.toISOString();
}

function madeAt(days: number) {
  const time = at(days);
  return { created_at: time, updated_at: time };
}

export const demoCrm: DemoRecords = (engines, tenantIds) => {
  for (const [business, trade] of Object.entries(trades)) {
    const crm = new Crm(engines, tenantIds[business as keyof typeof trades]);
    // Sorted by role so that the choice doesn't hang on the order of the user list. At most three
    // people share out the records.
    const users = crm
      .users()
      .sort((one, other) => one.role.localeCompare(other.role))
      .slice(0, 3)
      .map(({ id }) => id);
    const labelIds = crm.labels.rows.map(({ id }) => id).reverse();
    // The index sets both the phone ending and the age. Persons use 0 to 7, so endings 10 to 17;
    // firms are shifted by 20 to get 30 to 35, and no two parties of a business share a number.
    const party = (name: string, index: number) => ({
      name,
      email: `${name.toLowerCase().replaceAll(' ', '.')}@mail.example`,
      phone: `${trade.phone}${10 + index}`,
      label_id: inTurn(labelIds, index + 3),
      owner_id: inTurn(users, index),
      visibility_type: inTurn(visibilities, index),
      ...madeAt(index - 90),
    });
    const firms = trade.firms.map((name, index) => crm.contacts.add({ ...party(name, index + 20), type: 'organization' }));
    const persons = trade.persons.map((name, index) => crm.contacts.add({ ...party(name, index), type: 'person', organization_id: inTurn(firms, index).id }));

    // In place of the pipeline that every organisation starts with. The one that was changed last comes first.
    for (const started of [crm.pipelines, crm.stages]) started.clear();
    // Added back to front so that the first name is the newest, then the ids are turned round
    // again to match the order of stages and places.
    const pipelines = trade.pipelines
      .toReversed()
      .map((name) => crm.pipelines.add({ name }).id)
      .reverse();
    const stageRows = pipelines.map((pipeline_id, index) =>
      inTurn(stages, index).map((name) => crm.stages.add({ name, pipeline_id, won_lost_status: wonOrLost(name) })),
    );
    // Found only where the custom field has been added before this runs; otherwise the deals
    // simply go without it.
    const source = customFieldsOf(engines.records, crm.tenantId).find('leadSource');

    const deals = Array.from({ length: 30 }, (_, index) => {
      // Deals 0 to 17 go to the first pipeline, the other twelve to the second.
      const pipeline = index < 18 ? 0 : 1;
      const stage = inTurn(inTurn(stageRows, pipeline), inTurn(inTurn(places, pipeline), index));
      // There are six firms, and persons were given firms in turn, so index % 6 finds somebody who
      // works for the firm of this deal. The last two persons get no deal.
      const [firm, person] = [inTurn(firms, index), inTurn(persons, index % 6)];
      // The offer changes after six deals, so that each firm gets each offer once. Amounts run
      // from 2 to 12 units: index 1 gives 2 + 7 = 9, or 67500 in India. Deal 3 has no amount, deal
      // 2 the second currency. A closed deal ends index days ago and was made 60 - index days ago;
      // with 30 deals the making still comes first, at 31 against 29 days.
      return crm.deals.add({
        name: `${inTurn(trade.offers, Math.floor(index / 6))} for ${firm.name}`,
        amount: index === 3 ? null : trade.unit * (2 + ((index * 7) % 11)),
        currency_code: trade.currencies[index === 2 ? 1 : 0],
        pipeline_id: stage.pipeline_id,
        stage_id: stage.id,
        status: ['open', 'won', 'lost'].indexOf(stage.won_lost_status),
        contact_id: person.id,
        organization_id: firm.id,
        email: person.email,
        mobile: person.phone,
        owner_id: inTurn(users, index),
        sub_owner_ids: index % 4 ? [] : [inTurn(users, index + 1)],
        visibility_type: inTurn(visibilities, index),
        closing_date: at(stage.won_lost_status === 'open' ? index + 7 : -index),
        custom_field: source && index % 3 === 0 ? [{ id: source.id, code: source.code, label: source.label, module: 'DEAL', value: 'Referral' }] : [],
        ...madeAt(index - 60),
      });
    });

    for (const { id } of deals.slice(0, 6)) {
      crm.addNote({ component_id: id, component_name: 'deal', note: '<p>Asked for samples.<br>They decide at the end of the month.</p>' }, users[1]);
      crm.addNote({ component_id: id, component_name: 'deal', note: 'Would sign for a year if delivery is included.' }, users[0]);
    }

    for (let index = 0; index < 36; index++) {
      const [activity_type, task] = inTurn(tasks, index);
      const deal = inTurn(deals, index % 7);
      // Three a day, from five days ago to six days ahead, starting at 10, 12 and 14 o'clock. None
      // lasts over two hours, so they don't overlap: index 7 falls three days ago, from 12 to 14.
      const [day, hour] = [Math.floor(index / 3) - 5, 10 + (index % 3) * 2];
      // Past activities count as done except at index 0, 5 and 10, which stay open and overdue.
      crm.activities.add({
        name: `${task} ${crm.contacts.find(deal.contact_id)?.name}`,
        activity_type,
        start: at(day, hour),
        end: at(day, hour + 1 + (index % 2)),
        user_timezone: timeZone,
        is_status: day < 0 && index % 5 !== 0,
        is_send_invitation: true,
        notes: index % 4 ? undefined : btoa('Bring the price list.'),
        linked_to: deal.id,
        contact_ids: [Number(deal.contact_id)],
        organization_ids: [Number(deal.organization_id)],
        assignee_ids: [inTurn(users, index)],
        ...madeAt(index - 40),
      });
    }
  }
};
