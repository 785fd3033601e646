/*
 * Reads, creates, changes and deletes organisations on behalf of a signed-in person. Access
 * follows that person's memberships: `seenBy` asks for any membership, `mayChange` for a suitable
 * role, and deleting for the owner's role. Creating, setting up and deleting end by opening a
 * session, whose result goes back with the answer.
 */
import { bodyOf, type Service } from '../api';
import { isCompliant } from '../engines/organisations';
import { membershipOf } from '../engines/people';
import { found, Refusal } from '../engines/refusal';
import { hasRole } from '../engines/roles';
import type { Caller } from '../engines/session';
import type { Fields } from '../engines/store';
import { defaultAccounts, financeAccounts } from '../reference/accounts';

/** The organisation's own record and settings. */
export const organisationService: Service = (api, { sessions, organisations }) => {
  // Membership is checked before the record is read, so an outsider is told that the organisation
  // does not exist. The id may be text from a path, hence Number.
  const seenBy = ({ person }: Caller, id: number | string) => {
    found(membershipOf(person, Number(id)), 'This organisation does not exist.');
    return organisations.get(id);
  };

  // One suitable role from either group is enough. A person without a membership has an empty list
  // of roles and is refused.
  const mayChange = ({ person }: Caller, id: number) => {
    const roles = membershipOf(person, id)?.roles ?? [];
    if (!hasRole(roles, 'ORGANISATION', 'Owner', 'Organisation Admin') && !hasRole(roles, 'ERP', 'Admin', 'Accounting')) {
      throw new Refusal(403, 'You may not change this organisation.');
    }
  };

  // Stands before `/v1/tenants/:id`, which would otherwise take `details` for an id.
  api.get('/v1/tenants/details', (c) => c.json(seenBy(c.var.caller, c.var.caller.tenantId)));

  api.get('/v1/tenants/setup/status', (c) => {
    const { person, tenantId } = c.var.caller;
    // A token from before the first organisation, which a new shop has brought along, is answered for that one.
    const organisation = organisations.get(tenantId > 0 ? tenantId : (person.memberships[0]?.tenantId ?? 0));
    return c.json({ orgSetupCompleted: organisation.orgSetupCompleted, onboardingStatusInfo: { isComplianceSaved: isCompliant(organisation) } });
  });

  api.post('/v1/tenants/organisation', (c) => {
    const form = bodyOf(c);
    checkForm(form);
    const { person, session } = c.var.caller;
    const { id } = organisations.create(person, form);
    return c.json({ id, tenantId: id, authenticationResultType: sessions.open(person, id, session) });
  });

  api.put('/v1/tenants/organisation', (c) => {
    const form = bodyOf<Fields & { id: number }>(c);
    checkForm(form);
    const { person, session } = c.var.caller;
    // The role is checked against the organisation in the form, which need not be the one the
    // caller is signed in to.
    mayChange(c.var.caller, form.id);
    const organisation = organisations.setUp(form.id, form);
    return c.json({ ...organisation, tenantId: organisation.id, authenticationResultType: sessions.open(person, organisation.id, session) });
  });

  api.patch('/v1/tenants', (c) => {
    const form = bodyOf<Fields & { id?: number }>(c);
    const id = form.id ?? c.var.caller.tenantId;
    mayChange(c.var.caller, id);
    // A patch may leave the name out, but one that sends it may not send it empty.
    if ('name' in form && !form.name) throw new Refusal(400, 'An organisation needs a name.');
    return c.json(organisations.update(id, form));
  });

  // The finance accounts are added only for the FINANCE section, and they win over defaults of the
  // same key because they are spread later. For other sections `false` is spread, which adds
  // nothing.
  api.get('/v1/tenants/:id/settings', (c) =>
    c.json({
      tenantId: seenBy(c.var.caller, c.req.param('id')).id,
      section: c.req.query('section'),
      ...defaultAccounts,
      ...(c.req.query('section') === 'FINANCE' && financeAccounts),
    }),
  );

  api.get('/v1/tenants/:id', (c) => c.json(seenBy(c.var.caller, c.req.param('id'))));

  api.delete('/v1/tenants/:id', (c) => {
    const { person, session } = c.var.caller;
    const { id } = seenBy(c.var.caller, c.req.param('id'));
    // This is narrower than `mayChange`: an administrator or accountant may change an organisation
    // but not delete it.
    if (!hasRole(membershipOf(person, id)?.roles ?? [], 'ORGANISATION', 'Owner')) throw new Refusal(403, 'Only its owner can delete an organisation.');
    organisations.remove(id, sessions.membersOf(id));
    // No organisation is named for the session, since the caller may have been signed in to the
    // one just removed.
    return c.json({ authenticationResultType: sessions.open(person, undefined, session) });
  });
};

function checkForm({ tenantName, countryLookupCode }: Fields) {
  if (!tenantName) throw new Refusal(400, 'An organisation needs a name.');
  if (!countryLookupCode) throw new Refusal(400, 'An organisation needs a country.');
}
