/*
 * Lets a bookkeeping firm manage its teammates and clients, and which teammate serves which
 * client. Each request builds a Firm for the caller's tenant; requests that change the team or the
 * clients mostly obtain it through firmFor, which first checks a right of the caller. Names and
 * addresses live on the person, while status and rights live on the teammate or client record, so
 * answers are merged from both. Saving a teammate or a client validates the form first, then
 * writes, and finally sets the serving relation from one side or the other.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { bkTeamIdOf, type Client, Firm, type Teammate } from '../engines/bookkeeper';
import type { Person } from '../engines/people';
import { pageOf } from '../engines/query';
import { found, Refusal } from '../engines/refusal';
import type { Fields, Row } from '../engines/store';

/**
 * The person's part of both forms. All fields are optional here because personFrom decides what is
 * required.
 */
interface PersonForm {
  firstName?: string;
  lastName?: string;
  emailId?: string;
  contact?: string | null;
  password?: string;
}

interface TeammateForm extends PersonForm {
  bkTeamId?: number;
  roleGroup?: string;
  /**
   * The clients this teammate is to serve, as pairs of client id and tenant; null counts as an
   * empty list.
   */
  bookkeeperTeamInfos?: { tenantId: number; id: number }[] | null;
}

interface ClientForm {
  teamInfo?: { bkTeamId: number }[];
  webSignupRequest?: PersonForm;
  orgSignUpRequest?: Fields;
  clientDefaultUserId?: number;
  /**
   * Together with clientDefaultUserId this finds the client on a PUT; a POST uses neither.
   */
  clientTenantId?: number;
}

const base = '/v1/tenants/bookkeeper';
const done = { status: 200 };

/** The team and the clients of a firm that keeps books. */
export const bookkeeperService: Service = (api, engines) => {
  const { sessions, organisations, outbox } = engines;
  const firmOf = (c: ApiContext) => new Firm(engines, c.var.caller.tenantId);

  /** The firm, for a caller who has this right in it. */
  const firmFor = (c: ApiContext, right: 'isDefaultUser' | 'manageClient') => {
    const firm = firmOf(c);
    // The right is the name of a field on the caller's own teammate record, so the check is a
    // plain lookup there.
    if (!firm.teammateWith(c.var.caller.person.id)[right]) throw new Refusal(403, 'You are not allowed to change this.');
    return firm;
  };

  const namesOf = ({ firstName, lastName, email, contact }: Person) => ({ firstName, lastName, fullName: `${firstName} ${lastName}`.trim(), email, contact });

  const teammateRecord = (firm: Firm, teammate: Row<Teammate>) => {
    const { code: _code, ...own } = teammate;
    const person = firm.personOf(teammate);
    // Only roles in ERP count, and the Set removes repeats: two ERP roles of group A and one of
    // group B in another app give just A.
    const roleNames = [...new Set(firm.rolesOf(person).flatMap(({ appName, roleGroup }) => (appName === 'ERP' ? [roleGroup] : [])))];
    return { ...own, ...namesOf(person), bkTeamId: bkTeamIdOf(teammate), tenantId: firm.tenantId, roleNames };
  };

  /** A client whose account or organisation has been deleted is none any more. */
  const clientRecords = (firm: Firm) => {
    // Both maps are built once per call, so that each client costs two lookups instead of two
    // scans.
    const people = new Map(sessions.people.rows.map((person) => [person.id, person]));
    const names = new Map(organisations.rows.map(({ id, name }) => [id, name]));
    return firm.clients.rows.flatMap(({ code: _code, ...own }) => {
      const [person, organizationName] = [people.get(own.userId), names.get(own.clientTenantId)];
      // The name is compared with undefined, not tested for truth, so an organisation with an
      // empty name still keeps its client in the list.
      return person && organizationName !== undefined ? [{ ...own, ...namesOf(person), tenantId: own.clientTenantId, organizationName }] : [];
    });
  };

  /** Of a person who is known already the password stays, whatever was sent. */
  const personFrom = ({ firstName, lastName, emailId, contact = null, password }: PersonForm = {}, known?: Person) => {
    // A change must send a password as well, although the known one is kept.
    if (!firstName || !lastName || !emailId || !password) throw new Refusal(400, 'Names, an e-mail address and a password are needed.');
    // The address and the number are looked up separately, since they may belong to two different
    // people. The known person is no conflict, which lets a change keep the same address; for a
    // new person any match is one.
    const isTaken = [emailId, contact].map((name) => sessions.personCalled(name)).some((other) => other && other !== known);
    if (isTaken) throw new Refusal(400, 'This address or number already belongs to an account.');
    return { firstName, lastName, email: emailId, contact, password: known ? known.password : password };
  };

  api.get(base, (c) => {
    const firm = firmOf(c);
    const type = c.req.query('type');
    if (type !== 'TEAM' && type !== 'CLIENT') throw new Refusal(400, 'The type is TEAM or CLIENT.');
    return c.json(pageOf<object>(type === 'TEAM' ? firm.team.map((one) => teammateRecord(firm, one)) : clientRecords(firm), c.req.query()));
  });

  api.get(`${base}/team-user-detail`, (c) => {
    const firm = firmOf(c);
    return c.json(teammateRecord(firm, firm.teammateWith(c.req.query('userId'))));
  });

  api.get(`${base}/client/team-members`, (c) => {
    const firm = firmOf(c);
    const client = firm.client(c.req.query('clientDefaultUserId'), c.req.query('clientTenantId'));
    return c.json(firm.team.filter((one) => firm.serves(one, client)).map((one) => ({ bkTeamId: bkTeamIdOf(one) })));
  });

  api.get(`${base}/team-member/clients`, (c) => {
    const firm = firmOf(c);
    const teammate = firm.teammate(c.req.query('bkTeamId'));
    return c.json(firm.clients.rows.filter((client) => firm.serves(teammate, client)).map(({ userId }) => ({ userId })));
  });

  api.post(`${base}/resend-invite`, (c) => {
    const firm = firmOf(c);
    // Clients are searched first, so an id that fits both a client and a teammate means the
    // client.
    const invited = (bodyOf<{ bookkeeperIds?: number[] }>(c).bookkeeperIds ?? []).map((id) => firm.clients.find(id) ?? firm.teammate(id));
    // The whole list is checked before the first mail goes out: one id that is not INVITED stops
    // them all.
    if (!invited.length || invited.some(({ status }) => status !== 'INVITED')) throw new Refusal(400, 'Only open invitations can be sent again.');
    const text = `${organisations.get(firm.tenantId).name} invites you to Zelkora.`;
    for (const one of invited) outbox.send({ to: firm.personOf(one).email ?? '', text });
    return c.json(done);
  });

  // Shared by both status requests. They call firmFor while preparing the arguments, so a missing
  // right is refused before the status is even read.
  const setStatus = (c: ApiContext, record: Teammate | Client) => {
    const status = c.req.query('status');
    if (status !== 'ACTIVE' && status !== 'INACTIVE') throw new Refusal(400, 'The status is ACTIVE or INACTIVE.');
    // Only teammates carry isDefaultUser, so the test with "in" lets clients pass and holds back
    // the owner.
    if ('isDefaultUser' in record && record.isDefaultUser) throw new Refusal(400, "The owner's status cannot be changed.");
    record.status = status;
    return c.json(done);
  };
  api.put(`${base}/team-status`, (c) => setStatus(c, firmFor(c, 'isDefaultUser').teammate(c.req.query('id'))));
  api.put(`${base}/client-status`, (c) => setStatus(c, found(firmFor(c, 'manageClient').clients.find(c.req.query('id')))));

  api.put(`${base}/transfer-ownership`, (c) => {
    const firm = firmOf(c);
    firm.transfer(firm.teammateWith(c.var.caller.person.id), firm.teammate(c.req.query('bkTeamId')));
    return c.json(done);
  });

  api.on(['POST', 'PUT'], base, (c) => {
    const firm = firmFor(c, 'isDefaultUser');
    const { bkTeamId, roleGroup = '', bookkeeperTeamInfos, ...form } = bodyOf<TeammateForm>(c);
    const manageClient = c.req.query('manageClient') === 'true';
    // The clients are resolved before anything is written, so a throw here leaves no half-saved
    // teammate.
    const served = (bookkeeperTeamInfos ?? []).map(({ id, tenantId }) => firm.client(id, tenantId));
    const teammate = c.req.method === 'POST' ? firm.addTeammate(personFrom(form), roleGroup, manageClient) : firm.teammate(bkTeamId);
    if (c.req.method === 'PUT') {
      const person = firm.personOf(teammate);
      // Built before setRole for the same reason: a bad form is refused while role and person are
      // still unchanged.
      const changed = personFrom(form, person);
      firm.setRole(teammate, roleGroup);
      Object.assign(person, changed);
      teammate.manageClient = manageClient;
    }
    // The list sent is the complete one. With clients 1, 2 and 3 and only 2 sent, serving is set
    // for 2 and taken from 1 and 3; no list at all takes it from everyone. The comparison is by
    // identity, so firm.client must return the same objects as firm.clients.rows.
    for (const client of firm.clients.rows) firm.setServing(teammate, client, served.includes(client));
    return c.json(done);
  });

  api.on(['POST', 'PUT'], `${base}/client`, (c) => {
    const firm = firmFor(c, 'manageClient');
    const { teamInfo = [], webSignupRequest, orgSignUpRequest, clientDefaultUserId, clientTenantId } = bodyOf<ClientForm>(c);
    const serving = teamInfo.map(({ bkTeamId }) => firm.teammate(bkTeamId));
    // Kept in a function so that the organisation's name is demanded only on a POST. A PUT changes
    // the person and the serving teammates, and does not use orgSignUpRequest.
    const create = () => {
      if (!orgSignUpRequest?.tenantName) throw new Refusal(400, "The client's organisation needs a name.");
      return firm.addClient(personFrom(webSignupRequest), orgSignUpRequest);
    };
    const client = c.req.method === 'POST' ? create() : firm.client(clientDefaultUserId, clientTenantId);
    if (c.req.method === 'PUT') Object.assign(firm.personOf(client), personFrom(webSignupRequest, firm.personOf(client)));
    // The same relation seen from the client's side: teammates missing from teamInfo stop serving
    // this client.
    for (const teammate of firm.team) firm.setServing(teammate, client, serving.includes(teammate));
    return c.json(done);
  });
};
