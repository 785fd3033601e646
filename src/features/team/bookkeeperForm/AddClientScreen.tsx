/*
 * Draws the form in which a bookkeeper adds or edits a client. The presenter, the form and the
 * props of its parts come from useBookKeeperForm, while the organisation is kept in this screen's
 * own state. The right header button passes save to submitTo, which calls it with the person
 * entered, and save hands both to the presenter's saveClient.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { colors } from '@/core/theme/ThemeConstants';
import type { ClientOrganisation, PersonRequest } from '../data/bookKeeperRecords';
import { AddClientPresenter } from './AddClientPresenter';
import { AddRow, SelectedUserView } from './SelectedUserView';
import { UserView } from './UserView';
import { useBookKeeperForm } from './useBookKeeperForm';

/** A client of a bookkeeping firm: its owner, its organisation, and who in the team serves it. */
export function AddClientScreen({ navigation, route: { params } }: ScreenProps<'AddClientScreen'>) {
  const { user, presenter, form, isEmailGood, submitTo, frame, userView, accessView } = useBookKeeperForm('CLIENT', params, AddClientPresenter, {});
  // An existing client starts with nothing but the organisation's name. A new one starts
  // undefined, which shows the row for adding an organisation and keeps save from sending.
  const [organisation, setOrganisation] = useState<ClientOrganisation | undefined>(user && { tenantName: user.organizationName });

  useEdited({ organisation });

  // The callback may come without a request; the organisation chosen earlier then stays.
  const addOrganisation = useSingleTap(() =>
    navigation.push('SaveTenantStack', { isBookKeeperClient: true, saveTenantCallback: (request) => request && setOrganisation(request) }),
  );

  // Needs an organisation as well as a person: without one, saveClient is not called and the
  // message says what to set up.
  const save = (person: PersonRequest) => {
    if (organisation) return presenter.saveClient(person, organisation);
    presenter.repeatFailedTest();
    showMessage(strings('setup_organisation'));
  };

  // The organisation and team rows follow the verdict on the email. If the address is changed to a
  // taken one they disappear, but the organisation stays in state and shows again with the next
  // good address.
  return (
    <ScreenFrame {...frame} onRightButtonClick={() => submitTo(save)}>
      <FormScroll form={form}>
        <FormBlock last={!isEmailGood}>
          <UserView {...userView} />
        </FormBlock>
        {isEmailGood && !organisation && <AddRow text={strings('add_organization')} onPress={addOrganisation} testID="addOrganization" />}
        {isEmailGood && organisation && (
          <>
            <ListRow testID="clientOrganization">
              <AppText kind="record" style={styles.name}>
                {organisation.tenantName}
              </AppText>
              <Icon name="check-circle" color={colors.green} />
            </ListRow>
            <SelectedUserView {...accessView} />
          </>
        )}
      </FormScroll>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  name: { flex: 1 },
});
