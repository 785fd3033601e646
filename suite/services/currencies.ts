/*
 * Lists and changes the currencies that an organisation has configured, and keeps its setting for
 * automatic updates. Currencies are found per tenant by their code, and changes are made on the
 * found rows in place. The organisation's own currency is the fixed point: its rate stays 1 and it
 * stays active, so both routes that change currencies test for it before they write.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { type Currency, currenciesOf, datedRate } from '../engines/currencies';
import { pageOf, select } from '../engines/query';
import { found, Refusal } from '../engines/refusal';
import { currencies } from '../reference/currencies';

interface AutomaticUpdate {
  isActive: boolean;
  updateFrequency: string;
}

/** The organisation's currencies, their rates, and whether these are updated automatically. */
export const currenciesService: Service = (api, { records, organisations }) => {
  const configured = (c: ApiContext) => currenciesOf(records, c.var.caller.tenantId);
  const currencyOf = (c: ApiContext, code?: string) => found(configured(c).find(code), 'We know no such currency.');
  const isOwn = (c: ApiContext, { currencyCode }: Currency) => organisations.get(c.var.caller.tenantId).currency === currencyCode;

  // Gives the tenant's one setting. The first request stores the default, an active daily update,
  // so even a read can add a row.
  const automaticUpdate = (c: ApiContext) => {
    const kept = records.collection<AutomaticUpdate>('currencyUpdates', c.var.caller.tenantId);
    return kept.rows[0] ?? kept.add({ isActive: true, updateFrequency: 'DAILY' });
  };

  api.get('/v1/multicurrency/getCurrencyConfigurations', (c) => c.json(pageOf(select(configured(c).rows, c.req.query()), c.req.query())));

  // Searches the built-in reference list, not the currencies that the tenant has configured.
  api.get('/v1/multicurrency/getCurrencyEnum', (c) => c.json(pageOf(select(currencies, c.req.query()), c.req.query())));

  api.get('/v1/multicurrency/getCurrencyConfig', (c) => c.json(currencyOf(c, c.req.query('currencyCode'))));

  api.put('/v1/multicurrency/updateExchangeRate', (c) => {
    const { currencyCode, exchangeRate } = bodyOf<{ currencyCode?: string; exchangeRate?: unknown }>(c);
    const currency = currencyOf(c, currencyCode);
    // The body's type is unknown at run time: a rate sent as text, like "1.5", is refused, and so
    // are 0 and negative numbers.
    if (typeof exchangeRate !== 'number' || exchangeRate <= 0) throw new Refusal(400, 'A rate must be a number above 0.');
    if (isOwn(c, currency) && exchangeRate !== 1) throw new Refusal(400, "The rate of the organisation's own currency is always 1.");
    return c.json(Object.assign(currency, datedRate(exchangeRate)));
  });

  api.put('/v1/multicurrency/bulkUpdateCurrencyStatus', (c) => {
    const asked = bodyOf<Pick<Currency, 'currencyCode' | 'currencyStatus'>[]>(c);
    // Finds all currencies before anything changes, so an unknown code refuses the whole request.
    // A status other than ACTIVE counts as inactive.
    const changes = asked.map(({ currencyCode, currencyStatus }) => ({ currency: currencyOf(c, currencyCode), active: currencyStatus === 'ACTIVE' }));
    // Tested over the full list ahead of the writing loop, so a refusal leaves no currency
    // changed.
    if (changes.some(({ currency, active }) => !active && isOwn(c, currency))) throw new Refusal(400, "The organisation's own currency cannot be deactivated.");
    for (const { currency, active } of changes) currency.currencyStatus = active ? 'ACTIVE' : 'INACTIVE';
    return c.json(changes.map(({ currency }) => currency));
  });

  api.get('/v1/multicurrency/getCurrencySyncConfig', (c) => c.json(automaticUpdate(c)));

  api.put('/v1/multicurrency/updateCurrencySyncConfig', (c) => {
    const { autoUpdate, updateFrequency } = bodyOf<{ autoUpdate?: unknown; updateFrequency?: string }>(c);
    if (typeof autoUpdate !== 'boolean' || !updateFrequency) throw new Refusal(400, 'Tell whether rates are updated, and how often.');
    // The request calls the switch autoUpdate, the stored row isActive.
    return c.json(Object.assign(automaticUpdate(c), { isActive: autoUpdate, updateFrequency }));
  });
};
