/*
 * Names the states of a bookkeeper's team and client screens, and gives for each the taps and
 * typing that lead to it. Longer ways continue shorter ones: `transfer` starts at a ticked
 * teammate, and its second entry goes one tap further. `team`, `clients` and `client` are each
 * continued in several directions, so a step must return a new way and leave the one before it as
 * it was.
 */
import { signedIn } from '../guide/way';

const add = 'actionsHeaderRightButtonAction';
const owner = signedIn('bookkeeper');
const team = owner.open('BookKeeperNavigator', { listType: 'TEAM' });
const clients = owner.open('BookKeeperNavigator', { listType: 'CLIENT' });
const ticked = (name: string) => team.do((page) => page.getByRole('checkbox', { name }).click());
const transfer = ticked('Nina Clarke').tap('transfer_owner');
const teammate = team.tap('Priya Raman');
const client = clients.tap('Maya Brooks');
const newClient = clients.tap(add).type('textInputViewemail', 'ida@lund.example');
/**
 * Stops before the form is saved. Its entry below then picks a date format and only there presses
 * the button.
 */
const organisation = owner
  .device({ country: 'DE' })
  .open('SaveTenantStack', { isBookKeeperClient: true, saveTenantCallback() {} })
  .type('tenantName', 'Lund Brot')
  .tap('financialStartDateSelectTextAction')
  .tap('datePickerConfirm')
  .tap('bookBeginningStartDateSelectTextAction')
  .tap('datePickerConfirm');

export default {
  'team, an invited one selected': ticked('Callum Reid'),
  'team, deactivated': ticked('Priya Raman').tap('deactivate'),
  clients,
  'clients, not allowed': signedIn('teammate').open('BookKeeperNavigator', { listType: 'CLIENT' }).tap(add),
  transfer,
  'transfer, choosing': transfer.tap('ownerSelectTextAction'),
  'new teammate, a bad address': team.tap(add).type('textInputViewemail', 'ida@'),
  teammate,
  'teammate, roles': teammate.tap('roleSelectTextAction'),
  'teammate, picking clients': teammate.tap('addAccess'),
  'teammate, calling codes': teammate.tap('countryCode'),
  'new client': newClient,
  'new client, what its organisation leaves out': organisation.tap('dateFormatSelectTextAction').tap('YYYY-MM-DD').tap(add),
  client,
  'client, picking the team': client.tap('addAccess'),
  'client, saved': client.tap(add),
};
