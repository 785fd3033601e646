/*
 * Keeps the fields of a person's form, checks them and turns them into the request body. The phone
 * is filled in a moment after opening, from the stored contact or, for a new person, from the
 * current country. Edits go through change, verdicts come in through showVerdict, and submitTo
 * passes a finished person on once the phone has been dealt with.
 */
import { useEffect, useState } from 'react';
import { useForm } from '@/component/form/useForm';
import { getCountryData } from '@/core/constants/countries';
import { showMessage } from '@/core/errors/showErrors';
import { getCurrentCountry } from '@/core/format/currentCountry';
import { readPhoneNumber } from '@/core/format/phoneNumber';
import { strings } from '@/core/localisation/strings';
import type { BookKeeperRecord, PersonRequest } from '../data/bookKeeperRecords';
import type { Verdict } from './PersonFormPresenter';

export const UserDataChangeType = {
  FIRST_NAME: 'FIRST_NAME',
  LAST_NAME: 'LAST_NAME',
  EMAIL: 'EMAIL',
  CONTACT_COUNTRY: 'CONTACT_COUNTRY',
  CONTACT_NUMBER: 'CONTACT_NUMBER',
} as const;
export type UserDataChangeType = keyof typeof UserDataChangeType;

const fields = { FIRST_NAME: 'firstName', LAST_NAME: 'lastName', EMAIL: 'email', CONTACT_COUNTRY: 'countryCode', CONTACT_NUMBER: 'phoneNumber' } as const;

export type UserData = Record<(typeof fields)[UserDataChangeType], string>;

/**
 * Gives false for a good text, and the title and message to show for one that is empty or just
 * spaces.
 */
const needs = (message: string) => (text: string) => !text.trim() && { title: strings('missing_field'), message };

/** The five fields of a person, what is known of their address, and the checks that both forms begin with. */
export function usePersonForm(user?: BookKeeperRecord) {
  const [verdict, showVerdict] = useState<Verdict>();
  const form = useForm({
    start: {
      firstName: user?.firstName ?? '',
      lastName: user?.lastName ?? '',
      email: user?.email ?? '',
      countryCode: '+1',
      phoneNumber: '',
      /** Goes back as it is until code or number is changed, also where it can't be read and shown. */
      storedContact: user?.contact || undefined,
    },
    checks: {
      firstName: needs(strings('enter_first_name_msg')),
      lastName: needs(strings('enter_last_name_msg')),
      email: needs(strings('enter_email_address')),
    },
  });

  const { fill } = form;
  // A failed reading leaves the start values as they are. It uses fill because change would drop
  // storedContact.
  useEffect(() => void phoneAtStart(user).then(fill, () => {}), [user, fill]);

  const change = (type: UserDataChangeType, value: string) => {
    const field = fields[type];
    // An input that reports the value it already has must not clear storedContact, or a contact
    // that can't be read would be lost on saving.
    if (value === form.latest()[field]) return;
    form.change({ [field]: value, ...((field === 'countryCode' || field === 'phoneNumber') && { storedContact: undefined }) });
  };

  const submitTo = (send: (person: PersonRequest) => unknown) =>
    form.submitTo(async ({ firstName, lastName, email, countryCode, phoneNumber, storedContact }) => {
      // A kept contact or an empty number needs no reading. Otherwise code and number are read as
      // one: '+1' and '2025550123' become '+12025550123'.
      const read = storedContact || !phoneNumber ? undefined : await readPhoneNumber(countryCode + phoneNumber);
      // An empty number is allowed and goes out as null; one that isn't valid stops the submit
      // with a message.
      if (!storedContact && phoneNumber && !read?.isValid) return showMessage(strings('enter_valid_phone'));
      return send({ firstName, lastName, emailId: email, contact: storedContact ?? read?.number ?? null });
    });

  // A fault shows only while it is about the text now in the field, whereas isEmailGood keeps its
  // value until the next verdict.
  return {
    form,
    change,
    submitTo,
    showVerdict,
    errorData: { EMAIL: verdict?.email === form.values.email ? verdict.fault : undefined },
    /** By the last verdict, so that what stands below the address doesn't come and go with each letter. */
    isEmailGood: !!verdict && !verdict.fault,
  };
}

async function phoneAtStart(user?: BookKeeperRecord): Promise<Partial<UserData>> {
  if (user) {
    const read = await readPhoneNumber(user.contact);
    // A contact that can't be read changes nothing, so the form keeps '+1' and an empty number.
    return read ? { countryCode: read.countryCode, phoneNumber: read.nationalNumber } : {};
  }
  const countries = getCountryData();
  // The first country stands in when finding the current one fails; without a dial code '+1'
  // stays.
  const country = await getCurrentCountry(countries).catch(() => countries[0]);
  return country?.dial_code ? { countryCode: country.dial_code } : {};
}
