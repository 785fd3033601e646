/*
 * Registers 985 members in the organisation and puts 2,000 contacts on the device, then opens the
 * member list and the picker over it.
 */
import type { Demo } from '../e2e/guide/Demo';
import { signedIn } from '../e2e/guide/way';
import { rolesOf } from '../suite/engines/roles';

/**
 * Padding to five digits keeps the numbers equally long: index 7 ends in 00007.
 */
const phone = (index: number) => `+9190000${String(index).padStart(5, '0')}`;

const staff = ({ suite, tenantId }: Demo) => {
  for (let index = 0; index < 985; index++) {
    const memberships = [{ tenantId, roles: rolesOf('ORGANISATION', 'Organisation User') }];
    suite.sessions.register({ firstName: 'Member', lastName: String(index + 1), contact: phone(index), memberships });
  }
};

/**
 * Contacts and members draw on the same numbers, so the first 985 contacts match a member and the
 * other 1,015 don't.
 */
const contacts = Array.from({ length: 2000 }, (_, index) => ({ name: `Contact ${index + 1}`, phone: phone(index), emails: [`contact${index}@mail.example`] }));
const members = signedIn().given(staff).device({ contacts }).open('OrgUserDashBoardScreen');

export default {
  'opening 1,000 members': members,
  'opening the picker over 2,000 contacts': members.tap('Add members'),
};
