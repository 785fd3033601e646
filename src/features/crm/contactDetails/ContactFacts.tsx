/*
 * Shows the upper part of a contact's details: the head with picture, name and label, and below it
 * a section of facts. Both components draw everything from the one contact they are given and hold
 * no state, so a renewed contact shows as soon as it is passed in.
 */
import { StyleSheet, View } from 'react-native';
import { renderIconView } from '@/component/picture/renderIconView';
import { AppText } from '@/component/text/AppText';
import { breakable } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { ContactPicture } from '../contacts/ContactList';
import type { CrmContact } from '../data/CrmContact';
import { isNoLabel, wordFor } from '../data/common';
import { DetailRow, DetailsSection } from '../details/DetailsSection';

/** Picture, name, a person's organisation, and the label. */
export function ContactHead({ contact }: { contact: CrmContact }) {
  const { name, type, organization, label } = contact;
  return (
    <View style={styles.head} testID="contactHead">
      <ContactPicture contact={contact} size={90} />
      <AppText kind="title" role="heading" style={styles.centred}>
        {name}
      </AppText>
      {type !== 'organization' && !!organization?.name && (
        <AppText kind="detail" tone="secondary" style={styles.centred}>
          {organization.name}
        </AppText>
      )}
      {!!label?.name && !isNoLabel(label) && (
        <View style={styles.label}>
          {renderIconView(label.name, label.color ?? colors.grey3, 18)}
          <AppText kind="detail">{label.name}</AppText>
        </View>
      )}
    </View>
  );
}

/** How the contact is reached, whose it is and who may see it; a row only for what is known. */
export function ContactFacts({ contact }: { contact: CrmContact }) {
  const { visibility_type: visibility } = contact;
  // The order here is the order on the screen, and each key serves both as React key and as the
  // name of the caption's text. Null, undefined and an empty text all leave their row out.
  const facts = [
    ['phone', contact.phone],
    ['email', breakable(contact.email)],
    ['address', contact.address],
    ['sub_owner', getSubOwnerName(contact)],
    ['Owner', contact.owner_details?.first_name],
  ] as const;
  // Without a visibility this is false, which React renders as nothing.
  const mark = !!visibility && (
    <View role="img" aria-label={`${strings('Visibility')}: ${wordFor(visibility)}`}>
      {renderIconView(visibility, colors.grey3, 20)}
    </View>
  );
  return (
    <DetailsSection title={strings('contact_details')} action={mark}>
      {facts.map(([key, value]) => !!value && <DetailRow key={key} caption={strings(key)} value={value} />)}
    </DetailsSection>
  );
}

/**
 * Without details the result is undefined, and for an empty list it is an empty text; both hide
 * the row. Two sub-owners give "Ravi, Ann".
 */
const getSubOwnerName = ({ sub_owner_details }: CrmContact) => sub_owner_details?.map(({ first_name }) => first_name).join(', ');

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: dimension.verticalExtraSmall, padding: dimension.horizontalDefault, paddingBottom: dimension.verticalExtraSmall },
  centred: { marginTop: dimension.verticalExtraSmall, textAlign: 'center' },
  label: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalExtraSmall },
});
