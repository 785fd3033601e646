import { Crm } from '../engines/crm';
import type { Seed } from '../engines/engines';

const labels = { 'No Label': '#86939e', 'Cold Lead': '#00bfff', 'Warm Lead': '#ffa500', 'Hot Lead': '#ff0000', Customer: '#90ee90' };

export const firstStages = ['Lead in', 'Contact made', 'Proposal sent', 'Negotiation', 'Won', 'Lost'];

/** What a stage of this name makes of its deals. */
export const wonOrLost = (stage: string) => (stage === 'Won' || stage === 'Lost' ? stage.toLowerCase() : 'open');

/** The labels of contacts, and a first pipeline. */
export const seedCrm: Seed = (engines, { id }) => {
  const crm = new Crm(engines, id);
  for (const [name, color] of Object.entries(labels)) crm.labels.add({ name, color });
  const { id: pipeline_id } = crm.pipelines.add({ name: 'Default Pipeline' });
  for (const name of firstStages) crm.stages.add({ name, pipeline_id, won_lost_status: wonOrLost(name) });
};
