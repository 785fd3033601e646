/*
 * Shows the form in which a person or an organisation is created, edited or copied, depending on
 * the route's parameters. The form starts from the given contact, the presenter then loads the
 * lists, and their arrival fills the choices that are still open. A save runs the form's checks
 * before the presenter gets the values; once it succeeds, the opener's callbacks are called and
 * the screen closes.
 */
import { useState } from 'react';
import { CustomFieldModule } from '@/component/customFields/data/records';
import { checkCustomFields } from '@/component/customFields/data/validation';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { MultiTextSwitchView } from '@/component/form/MultiTextSwitchView';
import { SelectionRow } from '@/component/form/SelectionRow';
import { TextRow } from '@/component/form/TextRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import type { ContactFormLists } from '../data/CRMRepository';
import type { CrmContact } from '../data/CrmContact';
import { containsNonCharacters } from '../data/common';
import { ContactPickerRow } from '../form/ContactPickerRow';
import { OwnershipRows } from '../form/OwnershipRows';
import { OwnFieldRows } from '../form/OwnFieldRows';
import { useOffered } from '../form/useOffered';
import { ContactFormPresenter } from './ContactFormPresenter';
import { type ContactValues, contactValues, defaultChoices, labelChoice } from './contactValues';

/**
 * Texts and list for each kind of contact. `linked` is both the other kind and the name of the
 * form value that holds the link, and `offered` is the key of the list to pick from: a person
 * picks from organisationList and stores the choice in `organization`.
 */
const kinds = {
  person: { name: 'contact_name', hint: 'contact_name_optional', link: 'organization_name_optional', linked: 'organization', offered: 'organisationList' },
  organization: { name: 'organization_name', hint: 'organization_name', link: 'contact_name_optional', linked: 'person', offered: 'contactList' },
} as const;

/** A name that is stored stands, such as one from the phone's address book. */
const lettersError = ({ kind, contactName }: ContactValues, stored?: CrmContact) =>
  kind === 'person' && contactName !== stored?.name && containsNonCharacters(contactName) ? strings('contact_name_numeric_error') : undefined;

/**
 * A check that returns this object is answered with an alert, one that returns a plain text shows
 * it at the field. Without a message the result is false, and the check passes.
 */
const asAlert = (message?: string) => !!message && { title: strings('alert'), message };

/** Without users nobody, and the only user whoever owns the contact; else the owner's own name stands. */
const getOwnerText = ({ usersList = [] }: Partial<ContactFormLists>) => (usersList.length > 1 ? undefined : (usersList[0]?.user.first_name ?? ''));

/** Creates, edits or copies a person or an organisation. */
export function CreateContactScreen({ route }: ScreenProps<'CreateContactScreen'>) {
  // The add button of the contact list passes no contact, which makes this a creation. A copy
  // comes with contactDetails too, but without an id.
  const { contactDetails, isTypeCopy, onDealUpdate, refreshContacts } = route.params ?? {};
  const close = useCloseScreen();
  // Stays empty until the lists have arrived, so each list may be undefined while the form is
  // already in use.
  const [lists, setLists] = useState<Partial<ContactFormLists>>({});
  const form = useForm<ContactValues>({
    start: () => contactValues(contactDetails),
    faults: 'first',
    checks: {
      // A name of blanks counts as missing. The fault in the letters already stands under the
      // field while typing, so here it is raised as an alert instead.
      contactName: (name, all) => (name.trim() ? asAlert(lettersError(all, contactDetails)) : strings('contact_name_error')),
      // The usual visibility is filled in only with the lists, so it can still be missing when
      // they failed to load.
      visibility: (visibility) => !visibility && asAlert(strings('visibility_missing')),
      custom_field: checkCustomFields,
    },
  });
  const { values, change } = form;
  const [presenter, work] = usePresenter(
    ContactFormPresenter,
    {
      // The defaults are worked out from the latest values, not from those at the start: an owner
      // chosen while the lists were on their way stays.
      showLists(loaded) {
        setLists(loaded);
        form.fill((latest) => defaultChoices(latest, loaded));
      },
      // The opener hears of the change before the screen closes.
      onFinish() {
        onDealUpdate?.(true);
        refreshContacts?.(true);
        close();
      },
    },
    (opened) => opened.open(),
  );
  // The form can be filled in without its lists. Once it shows, no retry covers it, nor the sheet that asked for one.
  const [stands, setStands] = useState(false);
  // Setting state while rendering is sound here because the condition turns false at once.
  // `stands` never goes back, so a later retry doesn't take the form away.
  if (!stands && (work.retry || lists.usersList)) setStands(true);
  // Until the form stands, the button does nothing. The record goes along for a copy too; the
  // presenter sees from the missing id that it is to be created.
  const onSaveButtonClick = () => {
    if (stands) void form.submitTo((checked) => presenter.save(checked, contactDetails));
  };
  // Follows the switch between the kinds, so captions, picker and offered list change together.
  const kind = kinds[values.kind];
  const linkable = useOffered(lists[kind.offered], work.retry);

  return (
    <ScreenFrame
      title={strings(isTypeCopy ? 'copy_contact' : contactDetails ? 'edit_contact' : 'create_contact')}
      work={{ ...work, loading: work.loading && !stands, retry: undefined }}
      inScreenLoader
      rightButtonIconName="done"
      onRightButtonClick={onSaveButtonClick}
    >
      <FormScroll form={form}>
        <FormBlock>
          <TextRow
            {...form.field('contactName')}
            error={form.errors.contactName ?? lettersError(values, contactDetails)}
            label={strings(kind.name)}
            placeholder={strings(kind.hint)}
            autoCapitalize="words"
            testID="contactName"
          />
          <MultiTextSwitchView
            leftText={strings('person')}
            rightText={strings('organization')}
            isSwitched={values.kind === 'organization'}
            onValueChange={(isOrganisation) => change({ kind: isOrganisation ? 'organization' : 'person' })}
            testID="contactTypeSwitch"
          />
          {!contactDetails && (
            <ContactPickerRow
              label={strings(kind.link)}
              kind={kind.linked}
              isContact={kind.linked === 'person'}
              list={linkable}
              chosen={values[kind.linked]}
              onChoose={([entry]) => change({ [kind.linked]: entry })}
              testID="linkedContact"
            />
          )}
          <TextRow {...form.field('mobileNumber')} label={strings('phone')} placeholder={strings('phone')} autoCapitalize="none" testID="contactPhone" />
          <TextRow {...form.field('email')} label={strings('email')} placeholder={strings('email')} keyboardType="email-address" testID="contactEmail" />
          <SelectionRow
            label={strings('label')}
            entries={lists.labelList?.map(labelChoice)}
            retry={work.retry}
            chosen={values.label}
            onChoose={([label]) => change({ label })}
            testID="label"
          />
          <TextRow {...form.field('address')} label={strings('address')} placeholder={strings('address')} multiline testID="contactAddress" />
        </FormBlock>
        <FormBlock last>
          <OwnershipRows users={lists.usersList} retry={work.retry} values={values} ownerText={getOwnerText(lists)} clearable onChange={change} />
          <OwnFieldRows module={CustomFieldModule.CONTACT} form={form} isNew={!contactDetails || !!isTypeCopy} />
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}
