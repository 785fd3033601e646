import type { Service } from '../api';
import { Crm } from '../engines/crm';
import { crmPageOf } from '../engines/query';

export const campaignsService: Service = (api, engines) => {
  api.get('/v1/crm/campaign', (c) => c.json(crmPageOf(new Crm(engines, c.var.caller.tenantId).campaigns.rows, c.req.query())));
};
