/*
 * Gives a bookkeeper's firm 1,000 active clients, then opens them, ticks one and looks at a
 * teammate who serves some of them.
 */
import { signedIn } from '../e2e/guide/way';
import { Firm } from '../suite/engines/bookkeeper';

const owner = signedIn('bookkeeper').given(({ suite, tenantId }) => {
  const firm = new Firm(suite, tenantId);
  // The teammate is found through the id of her session's user, so she must already belong to the
  // demo.
  const priya = firm.teammateWith(suite.sessions.called('priya@ledgerlane.example').id);
  for (let index = 0; index < 1000; index++) {
    const person = { firstName: 'Client', lastName: String(index), email: `client${index}@many.example` };
    const client = firm.addClient(person, { name: `Business ${index}`, country: 'UK' }, 'ACTIVE', false);
    // Only indexes divisible by ten are served: 0, 10 and so on to 990, which makes 100.
    firm.setServing(priya, client, index % 10 === 0);
  }
});
const clients = owner.open('BookKeeperNavigator', { listType: 'CLIENT' });

export default {
  'opening 1000 clients': clients,
  'ticking one of 1000 clients': clients.tap('tick'),
  'opening a teammate who serves 100 of 1000 clients': owner.open('BookKeeperNavigator', { listType: 'TEAM' }).tap('Priya Raman'),
};
